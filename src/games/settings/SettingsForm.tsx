import { StyleSheet, View } from 'react-native';
import { Loading } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import { Button, Divider, KavuniText } from '#packages/kavuni-ui/index.ts';
import { event } from '#sdk/analytics/index.ts';
import type { GameRecord } from '../record.ts';
import type { SchemaWithTexts } from '../settingsSchema.ts';
import { MaterialStatusList } from './MaterialStatusList.tsx';
import { Property } from './Property.tsx';
import { resolveChoice, settingValue } from './settingValue.ts';
import { useGameSettings } from './useGameSettings.ts';

interface SettingsFormProps {
  language: string;
  game: GameRecord;
  settings?: SchemaWithTexts;
  openMaterials: () => void;
  tellFailure?: (error: unknown) => void;
}

const byKey = ([a]: [string, unknown], [b]: [string, unknown]) => (a < b ? -1 : 1);

export function SettingsForm({
  language,
  game,
  settings,
  openMaterials,
  tellFailure,
}: SettingsFormProps) {
  const [currentSettings, changeSettings] = useGameSettings(game.gameId);
  if (!settings)
    return (
      <View style={styles.form}>
        <MaterialStatusList language={language} game={game} kv={{}} materials={[]} loading />
        <Loading text={t('loading')} />
      </View>
    );
  const { schema, kv } = settings;
  const materials = Object.values(schema.materials);
  const rows = Object.entries(schema.properties)
    .filter(([, { type }]) => type !== 'scene' && type !== 'category')
    .sort(byKey);
  return (
    <View style={styles.form}>
      {materials.length >= 2 && (
        <>
          <View style={styles.line}>
            <KavuniText variant="title2" accessibilityRole="header" style={styles.title}>
              {t('games.ingameMaterials')}
            </KavuniText>
            <Button
              title={t('wiki.seeAll')}
              size="small"
              apperance="subtle"
              onPress={openMaterials}
            />
          </View>
          <MaterialStatusList
            language={language}
            game={game}
            kv={kv}
            materials={materials}
            tellFailure={tellFailure}
          />
          <Divider size="thin" />
        </>
      )}
      {rows.length > 0 && (
        <KavuniText variant="title2" accessibilityRole="header" style={styles.settings}>
          {t('games.settings')}
        </KavuniText>
      )}
      {rows.map(([key, property]) => (
        <Property
          key={key}
          property={property}
          kv={kv}
          value={settingValue(currentSettings, property)}
          onValueChange={(id, value) => {
            event(`family:games:settings:set-${id.replaceAll('_', '-')}`, {
              gameId: game.gameId,
              value,
            });
            const previousValue = settingValue(currentSettings, property);
            changeSettings(
              { [id]: resolveChoice(property, value, previousValue) },
              { tellFailure },
            );
          }}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { paddingVertical: 8 },
  line: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  title: { flex: 1 },
  settings: { marginTop: 20, marginBottom: 4 },
});

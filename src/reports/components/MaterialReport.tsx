import { Image, StyleSheet, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import type { GameRecord } from '#games/record.ts';
import { itemName } from '#games/settings/materials.ts';
import { getScore, type SchemaWithTexts, titleAdress, toPercent } from '#games/settingsSchema.ts';
import { t } from '#i18n/lookup.ts';
import { Divider, KavuniText } from '#packages/kavuni-ui/index.ts';
import type { MaterialSuccess } from '#progress/reports.ts';

interface MaterialReportProps extends SchemaWithTexts {
  game: GameRecord;
  successes?: readonly MaterialSuccess[];
}

/** Shows how well the child knows each item that appears in a game. */
export function MaterialReport({ schema, kv, game, successes = [] }: MaterialReportProps) {
  const language = useAppSelector((state) => state.common.language);
  const materials = Object.entries(schema.materials).sort(([a], [b]) => (a < b ? -1 : 1));
  if (!materials.length) return null;
  return (
    <>
      <Divider size="thin" />
      <KavuniText variant="title2" style={styles.title}>
        {t('games.ingameMaterials')}
      </KavuniText>
      {materials.map(([key, { id, image }]) => {
        const title = kv[titleAdress(id)];
        if (!title) return null;
        const result = successes.find(({ item }) => item === itemName(id, language));
        return (
          <View key={key} testID={`material-${id}`}>
            <View style={styles.row}>
              <Image source={{ uri: game.urlRoot + image }} style={styles.picture} />
              <View style={styles.texts}>
                <KavuniText variant="headline">{title}</KavuniText>
                <KavuniText variant="caption" color="textSecondary">
                  {getScore(result)}
                </KavuniText>
                <View style={styles.track}>
                  {result && (
                    <View style={[styles.fill, { width: `${toPercent(result.score)}%` }]} />
                  )}
                </View>
              </View>
            </View>
            <Divider size="thin" />
          </View>
        );
      })}
    </>
  );
}

const styles = StyleSheet.create({
  title: { margin: 16 },
  row: { flexDirection: 'row', alignItems: 'center', padding: 16 },
  picture: { width: 64, height: 64 },
  texts: { flex: 1, marginLeft: 16, gap: 4 },
  track: { height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: '#f2f2f2' },
  fill: { height: '100%', borderRadius: 4, backgroundColor: '#49d769' },
});

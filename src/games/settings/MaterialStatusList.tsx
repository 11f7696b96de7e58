import { Fragment } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { Divider, KavuniText, Row } from '#packages/kavuni-ui/index.ts';
import { RowWithSubtitle } from '#packages/kavuni-ui/Row.tsx';
import type { GameRecord } from '../record.ts';
import { getScore, type SchemaProperty, titleAdress } from '../settingsSchema.ts';
import { BooleanSetting } from './editors.tsx';
import { createMaterialChange, itemName } from './materials.ts';
import { settingValue } from './settingValue.ts';
import { useGameSettings } from './useGameSettings.ts';
import { useMaterialScores } from './useMaterialScores.ts';

const MAX_ROWS = 3;

interface MaterialStatusListProps {
  language: string;
  game: GameRecord;
  /** The texts of the game's settings. `titleAdress` and similar functions return the keys. */
  kv: Record<string, string>;
  materials: readonly SchemaProperty[];
  /** Shows only a placeholder. */
  loading?: boolean;
  tellFailure?: (error: unknown) => void;
}

const Placeholder = () => (
  <View accessibilityElementsHidden>
    <View style={[styles.bar, { width: 160 }]} />
    {[0, 1].map((index) => (
      <View key={index} style={styles.placeholder}>
        <View style={styles.circle} />
        <View style={styles.texts}>
          <View style={[styles.bar, { width: '60%' }]} />
          <View style={[styles.bar, { width: '30%', height: 10 }]} />
        </View>
      </View>
    ))}
  </View>
);

/**
 * Shows the materials that the child knows best. If fewer than two have a score and a title in the app's
 * language, shows the game's first materials instead.
 */
export function MaterialStatusList({
  language,
  game,
  kv,
  materials,
  loading = false,
  tellFailure,
}: MaterialStatusListProps) {
  const { gameId } = game;
  const scores = useMaterialScores(loading ? undefined : gameId);
  const [settings, changeSettings] = useGameSettings(gameId);

  if (loading || !scores) return <Placeholder />;
  const bestScores = scores
    .filter(({ item }) => kv[titleAdress(`_item_${language}_${item}`)])
    .sort((a, b) => b.score - a.score)
    .slice(0, MAX_ROWS);
  const renderPicture = ({ image }: SchemaProperty) => (
    <Image source={{ uri: game.urlRoot + image }} style={styles.picture} />
  );
  if (bestScores.length < 2)
    return (
      <View>
        <KavuniText variant="caption" color="textSecondary">
          {t('games.notPlayedYet')}
        </KavuniText>
        {materials.slice(0, MAX_ROWS).map((material, index) => (
          <Fragment key={material.id}>
            {index > 0 && <Divider size="thin" />}
            <Row
              title={kv[titleAdress(material.id)]}
              LeftElement={renderPicture(material)}
              style={styles.row}
            />
          </Fragment>
        ))}
      </View>
    );
  return (
    <View>
      {bestScores.map((itemScore, index) => {
        const material = materials.find(({ id }) => itemName(id, language) === itemScore.item);
        if (!material) return null;
        return (
          <Fragment key={material.id}>
            {index > 0 && <Divider size="thin" />}
            <RowWithSubtitle
              title={kv[titleAdress(material.id)]}
              titleVariant="title3"
              titleNumberOfLines={2}
              subtitle={getScore(itemScore)}
              subtitleNumberOfLines={1}
              LeftElement={renderPicture(material)}
              RightElement={
                <BooleanSetting
                  property={material}
                  value={settingValue(settings, material)}
                  kv={kv}
                  onValueChange={(id, isOn) =>
                    changeSettings(createMaterialChange(gameId, id, isOn === true), { tellFailure })
                  }
                />
              }
              style={styles.row}
            />
          </Fragment>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 0, paddingVertical: 10 },
  picture: { width: 56, height: 56, marginRight: 16, borderRadius: 12 },
  placeholder: { flexDirection: 'row', alignItems: 'center', paddingVertical: 10 },
  circle: { width: 56, height: 56, marginRight: 16, borderRadius: 28, backgroundColor: '#ececec' },
  texts: { flex: 1 },
  bar: { height: 18, marginVertical: 4, borderRadius: 9, backgroundColor: '#ececec' },
});

import { Fragment, useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Divider, KavuniText, Row } from '#packages/kavuni-ui/index.ts';
import { RowWithSubtitle } from '#packages/kavuni-ui/Row.tsx';
import { gameMaterialSuccess, type MaterialSuccess } from '#progress/reports.ts';
import { createLogger } from '#sdk/logger.ts';
import type { GameRecord } from '../record.ts';
import { getScore, type SchemaProperty, titleAdress } from '../settingsSchema.ts';
import { BooleanSetting } from './editors.tsx';
import { FIGURES, itemName, materialChange } from './materials.ts';
import { settingValue } from './settingValue.ts';
import { useGameSettings } from './useGameSettings.ts';

const logger = createLogger('games.materials');
const MOST = 3;

interface MaterialStatusListProps {
  language: string;
  game: GameRecord;
  kv: Record<string, string>;
  materials: readonly SchemaProperty[];
  loading?: boolean;
  tellFailure?: (error: unknown) => void;
}

const Placeholder = () => (
  <View accessibilityElementsHidden>
    <View style={[styles.bar, { width: 160 }]} />
    {[0, 1].map((place) => (
      <View key={place} style={styles.placeholder}>
        <View style={styles.circle} />
        <View style={styles.texts}>
          <View style={[styles.bar, { width: '60%' }]} />
          <View style={[styles.bar, { width: '30%', height: 10 }]} />
        </View>
      </View>
    ))}
  </View>
);

/** What the child knows best of a game's things; or some of them, when it has not played yet. */
export function MaterialStatusList({
  language,
  game,
  kv,
  materials,
  loading = false,
  tellFailure,
}: MaterialStatusListProps) {
  const { gameId } = game;
  const childId = useAppSelector((state) => state.common.child?.id ?? '');
  const [figures, setFigures] = useState<MaterialSuccess[]>();
  const [settings, change] = useGameSettings(gameId);

  useEffect(() => {
    let isShown = true;
    gameMaterialSuccess(gameId, FIGURES.validMs, childId, FIGURES.ignoreCache)
      .catch((error): MaterialSuccess[] => {
        logger.warn('no figures of the materials', error);
        return [];
      })
      .then((found) => isShown && setFigures(found));
    return () => {
      isShown = false;
    };
  }, [gameId, childId]);

  if (loading || !figures) return <Placeholder />;
  const titled = figures
    .filter(({ item }) => kv[titleAdress(`_item_${language}_${item}`)])
    .sort((a, b) => b.score - a.score)
    .slice(0, MOST);
  const picture = ({ image }: SchemaProperty) => (
    <Image source={{ uri: game.urlRoot + image }} style={styles.picture} />
  );
  if (titled.length < 2)
    return (
      <View>
        <KavuniText variant="caption" color="textSecondary">
          {t('games.notPlayedYet')}
        </KavuniText>
        {materials.slice(0, MOST).map((material, place) => (
          <Fragment key={material.id}>
            {place > 0 && <Divider size="thin" />}
            <Row
              title={kv[titleAdress(material.id)]}
              LeftElement={picture(material)}
              style={styles.row}
            />
          </Fragment>
        ))}
      </View>
    );
  return (
    <View>
      {titled.map((figure, place) => {
        const material = materials.find(({ id }) => itemName(id, language) === figure.item);
        if (!material) return null;
        return (
          <Fragment key={material.id}>
            {place > 0 && <Divider size="thin" />}
            <RowWithSubtitle
              title={kv[titleAdress(material.id)]}
              titleVariant="title3"
              titleNumberOfLines={2}
              subtitle={getScore(figure)}
              subtitleNumberOfLines={1}
              LeftElement={picture(material)}
              RightElement={
                <BooleanSetting
                  property={material}
                  value={settingValue(settings, material)}
                  kv={kv}
                  onValueChange={(id, on) =>
                    change(materialChange(gameId, id, on === true), { tellFailure })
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

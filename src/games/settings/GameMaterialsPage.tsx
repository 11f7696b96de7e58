import { useMemo } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Divider, Icon, KavuniText, Navigation, useTheme } from '#packages/kavuni-ui/index.ts';
import { findGame } from '../findGame.ts';
import type { GameRecord } from '../record.ts';
import {
  buildSettingsSchema,
  checkLanguage,
  getScore,
  marginTop,
  titleAdress,
  toPercent,
} from '../settingsSchema.ts';
import { BooleanSetting } from './editors.tsx';
import { createMaterialChange, itemName } from './materials.ts';
import { settingValue } from './settingValue.ts';
import { useGameSettings } from './useGameSettings.ts';
import { useMaterialScores } from './useMaterialScores.ts';

function Materials({ game }: { game: GameRecord }) {
  const { gameId, labels, manifest, urlRoot } = game;
  const { primary } = useTheme();
  const language = useAppSelector((state) => state.common.language);
  const release = useAppSelector((state) =>
    state.games._games.find((release) => release.gameId === gameId),
  );
  const settings = useMemo(
    () => buildSettingsSchema(release, language, labels),
    [release, language, labels],
  );
  const scores = useMaterialScores(gameId);
  const [currentSettings, changeSettings] = useGameSettings(gameId);

  if (!settings) return null;
  const { schema, kv } = settings;
  const gameLanguage = checkLanguage(language, manifest.languages);
  return Object.entries(schema.materials)
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([key, material]) => {
      const title = kv[titleAdress(material.id)];
      if (!title) return null;
      const itemScore = scores?.find(({ item }) => item === itemName(material.id, gameLanguage));
      return (
        <View key={key}>
          <View style={styles.row}>
            <Image source={{ uri: urlRoot + material.image }} style={styles.picture} />
            <View style={styles.texts}>
              <KavuniText variant="title3">{title}</KavuniText>
              <KavuniText variant="caption" color="textSecondary">
                {getScore(itemScore)}
              </KavuniText>
              {itemScore && (
                <View style={styles.track}>
                  <View
                    style={[
                      styles.fill,
                      { width: `${toPercent(itemScore.score)}%`, backgroundColor: primary },
                    ]}
                  />
                </View>
              )}
            </View>
            <BooleanSetting
              property={material}
              value={settingValue(currentSettings, material)}
              kv={kv}
              onValueChange={(id, isOn) =>
                changeSettings(createMaterialChange(gameId, id, isOn === true))
              }
            />
          </View>
          <Divider size="thin" />
        </View>
      );
    });
}

/** Lists the materials of a game (what it shows, such as an apple), with the child's score and a switch. */
export function GameMaterialsPage({
  params: { id, childMode },
}: ScreenProps<{ id: string; childMode?: boolean }>) {
  const game = useAppSelector((state) => findGame(state.games.list, id));
  const childId = useAppSelector((state) => state.common.child?.id);
  return (
    <View style={[styles.page, { paddingTop: marginTop() }]}>
      <Navigation.Bar left={<Navigation.BackItem Icon={<Icon name="chevron-left" />} />} />
      <ScrollView
        contentContainerStyle={[styles.content, Boolean(childMode) && styles.inChildMode]}
      >
        <KavuniText variant="title1" accessibilityRole="header" style={styles.title}>
          {game
            ? t('games.ingameMaterials')
            : t('kavuni.family.mychild.gameReport.index_tsx.gameNotFound')}
        </KavuniText>
        {game && <Materials key={`${childId}/${game.gameId}`} game={game} />}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  content: { width: '100%', maxWidth: 720, alignSelf: 'center', padding: 16 },
  inChildMode: { paddingBottom: 120 },
  title: { marginBottom: 8 },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 12 },
  picture: { width: 64, height: 64, borderRadius: 12 },
  texts: { flex: 1, gap: 4, marginHorizontal: 16 },
  track: { height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: '#f2f2f2' },
  fill: { height: '100%', borderRadius: 4 },
});

import { type ReactNode, useState } from 'react';
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native';
import { IS_IPAD, IS_X } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { learningPath as pictures } from '#assets/learningPath/index.ts';
import { StatusBar } from '#common/StatusBar.tsx';
import { t } from '#i18n/lookup.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import {
  Button,
  colors,
  Dialog,
  Divider,
  Icon,
  KavuniText,
  Navigation,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { SPEECH_ANNOTATION_SKIPPED_LEVELS } from '../../learningPath.ts';

const TEXT_PREFIX = 'kavuni.speech.pages.catalog';

interface ClosableProps {
  onClose: () => void;
}

const Paragraph = ({ children }: { children: ReactNode }) => (
  <KavuniText variant="body" style={styles.text}>
    {children}
  </KavuniText>
);

const Picture = ({ source, height }: { source: ImageSourcePropType; height: number }) => (
  <Image source={source} resizeMode="contain" style={[styles.picture, { height }]} />
);

/** Explains the learning path. */
export function PageDiscover({ onClose, buttonTitle }: ClosableProps & { buttonTitle: string }) {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Navigation.Bar title={t(`${TEXT_PREFIX}.lpSkipPopup_tsx.discover`)} />
      <Divider size={2} />
      <View style={styles.content}>
        <KavuniText variant="bigTitle" style={styles.title}>
          {t(`${TEXT_PREFIX}.lpSkipPopup_tsx.learningPathwayWithArticulation`)}
        </KavuniText>
        <Picture source={pictures.lpSyllables} height={150} />
        <Paragraph>
          {t(
            `${TEXT_PREFIX}.lpPopup_tsx.practicesInTheLearningPathAreRankedAccordingToTheDifficultyOfTheSoundsTheyContain`,
          )}
        </Paragraph>
        <Picture source={pictures.lpCompleted} height={110} />
        <Paragraph>
          {t(
            `${TEXT_PREFIX}.lpPopup_tsx.asYouWorkOnThePracticesOfTheLevelsTheStarsAccumulateAndSoYouMoveForward`,
          )}
        </Paragraph>
        <Button title={buttonTitle} style={styles.button} onPress={onClose} />
      </View>
    </ScrollView>
  );
}

interface PageSkipProps extends ClosableProps {
  user: Partial<SpeechUser>;
  goBack: () => void;
}

/** Shows how many levels the child skips because of its developmental test. */
export function PageSkip({ user, onClose, goBack }: PageSkipProps) {
  const { name, [SPEECH_ANNOTATION_SKIPPED_LEVELS]: levels = '0' } = user.annotations ?? {};
  const { dark1 } = colors.yellow;
  return (
    <ScrollView contentContainerStyle={[styles.page, styles.full]}>
      <Navigation.Bar
        title={name || t('kavuni.speech.components.settingsList_tsx.myChild')}
        left={
          <Navigation.BackItem Icon={<Icon name="chevron-left" size={21} />} onPress={goBack} />
        }
      />
      <Divider size="normal" />
      <View style={[styles.content, styles.full]}>
        <Picture source={pictures.lpSkipped} height={220} />
        <View style={styles.skipped}>
          <Icon name="check" size={24} color={dark1} />
          <KavuniText variant="label" style={{ color: dark1 }}>
            {t('kavuni.speech.pages.home.stage.index_tsx.skipped')}
          </KavuniText>
        </View>
        <KavuniText variant="bigTitle" style={styles.title}>
          {t(`${TEXT_PREFIX}.lpSkipPopup_tsx.totalLevels`, { levels })}
        </KavuniText>
        <Paragraph>
          {t(`${TEXT_PREFIX}.lpSkipPopup_tsx.LevelsInThePathwayAreSkipped`, {
            levels,
            name: name || 'your child',
          })}
        </Paragraph>
        <View style={styles.full} />
        <Button
          title={t(`${TEXT_PREFIX}.lpPopup_tsx.letSStart`)}
          style={[styles.button, { marginBottom: IS_X || IS_IPAD ? 48 : 16 }]}
          onPress={onClose}
        />
      </View>
    </ScrollView>
  );
}

/** The dialog that introduces the learning path. If the child skips levels, a second page shows how many. */
export function LPSkipPopup({ onClose }: ClosableProps) {
  const [page, setPage] = useState<'discover' | 'lpskip'>('discover');
  const user = useAppSelector((state) => state.speech.user);
  const { background, primary } = useTheme();
  const levels = user.annotations?.[SPEECH_ANNOTATION_SKIPPED_LEVELS];
  const hasSkipped = levels !== undefined && levels !== '0';
  return (
    <Dialog
      visible
      transparent={false}
      animationType="slide"
      presentationStyle="pageSheet"
      onRequestClose={onClose}
    >
      {!IS_IPAD && <StatusBar barStyle="light-content" backgroundColor={primary} />}
      <View style={[styles.sheet, { backgroundColor: background }]}>
        {page === 'discover' ? (
          <PageDiscover
            buttonTitle={t(hasSkipped ? CONTINUE_KEY : `${TEXT_PREFIX}.lpPopup_tsx.letSStart`)}
            onClose={hasSkipped ? () => setPage('lpskip') : onClose}
          />
        ) : (
          <PageSkip user={user} onClose={onClose} goBack={() => setPage('discover')} />
        )}
      </View>
    </Dialog>
  );
}

const CONTINUE_KEY = 'kavuni.speech.pages.developmentalTest.index_tsx.continue';

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  page: { flexGrow: 1 },
  full: { flexGrow: 1 },
  content: { alignItems: 'center', paddingHorizontal: IS_IPAD ? 96 : 24, paddingTop: 24 },
  title: { textAlign: 'center' },
  picture: { width: 320, maxWidth: '100%', marginTop: 16 },
  text: { marginTop: 12, textAlign: 'center' },
  skipped: { flexDirection: 'row', alignItems: 'center', gap: 8, marginVertical: 16 },
  button: { marginTop: 24, marginBottom: 48 },
});

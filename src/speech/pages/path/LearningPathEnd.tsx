import { Image, StyleSheet, View } from 'react-native';
import { learningPath as pictures } from '#assets/learningPath/index.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';

interface LearningPathEndProps {
  /** Number of exercises for which the child has won a star. */
  currentProgress: number;
  /** Number of exercises on the path. */
  maxProgress: number;
}

const TEXT_PREFIX = 'kavuni.speech.pages.home.stage.end_tsx';

function pictureOf({ currentProgress, maxProgress }: LearningPathEndProps) {
  if (currentProgress === maxProgress) return pictures.endofStep3;
  return currentProgress >= maxProgress / 2 ? pictures.endofStep2 : pictures.endofStep1;
}

/** The image depends on how many of the stars the child has won. */
export function LearningPathEnd(props: LearningPathEndProps) {
  return (
    <View style={styles.end} testID="learningPathEnd">
      <Image source={pictureOf(props)} resizeMode="contain" style={styles.picture} />
      <AppText variant="button3" allowFontScaling={false} style={styles.completed}>
        {t(`${TEXT_PREFIX}.completed`)}
        {t(`${TEXT_PREFIX}.TotalCurrentProgressOfMaxProgress`, { ...props })}
      </AppText>
      <AppText variant="body2" style={styles.text}>
        {t(
          `${TEXT_PREFIX}.youAreDoingGreatYouCanComeBackToAnyLevelYouThinkToPracticeAnytimeStayTunedYouWillSeeNewSurprisesOnThisPath`,
        )}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  end: {
    width: '100%',
    maxWidth: 400,
    alignSelf: 'center',
    alignItems: 'center',
    paddingHorizontal: 24,
    paddingVertical: 48,
  },
  picture: { width: 320, height: 210, maxWidth: '100%' },
  completed: { marginTop: 24, color: '#bcbcbc' },
  text: { marginTop: 12, color: '#656565', textAlign: 'center' },
});

import { StyleSheet } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { AnswerBar } from '../components/AnswerBar.tsx';
import { HeaderTexts } from '../components/HeaderTexts.tsx';
import { TestPage } from '../components/TestPage.tsx';
import type { QuestionItem, TestResponse } from '../questions.ts';

const PICTURES = {
  communication: pictures.testTalk,
  cognitive: pictures.testTalk,
  hearing: pictures.testListen,
  social: pictures.testConversation,
};

interface QuestionPageProps {
  data: QuestionItem;
  /** The parent's answer, if any. */
  isAnswered?: TestResponse;
  onYes: () => void;
  onNo: () => void;
  onSkip: () => void;
}

export const QuestionPage = ({ data, isAnswered, onYes, onNo, onSkip }: QuestionPageProps) => (
  <TestPage
    bar={
      <AnswerBar
        answer={isAnswered?.isYes}
        yesID="answerYes"
        noID="answerNo"
        onYes={onYes}
        onNo={onNo}
        onSkip={onSkip}
      />
    }
  >
    <HeaderTexts
      category={data.category.toLocaleUpperCase()}
      imageSource={PICTURES[data.category]}
      title=""
      description=""
    />
    <AppText variant="display1" accessibilityRole="header" style={styles.question}>
      {data.question.question}
    </AppText>
  </TestPage>
);

const styles = StyleSheet.create({ question: { textAlign: 'center' } });

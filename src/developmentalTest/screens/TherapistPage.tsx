import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { AnswerBar } from '../components/AnswerBar.tsx';
import { HeaderTexts } from '../components/HeaderTexts.tsx';
import { TestPage } from '../components/TestPage.tsx';

interface TherapistPageProps {
  isYes: boolean;
  isAnswered: boolean;
  onYes: () => void;
  onNo: () => void;
  onSkip: () => void;
}

export const TherapistPage = ({ isYes, isAnswered, onYes, onNo, onSkip }: TherapistPageProps) => (
  <TestPage
    bar={
      <AnswerBar
        answer={isAnswered ? isYes : undefined}
        yesID="therapistAnswerYes"
        noID="therapistAnswerNo"
        onYes={onYes}
        onNo={onNo}
        onSkip={onSkip}
      />
    }
  >
    <HeaderTexts
      category={t('kavuni.speech.pages.developmentalTest.index_tsx.pRELIMINARY')}
      imageSource={pictures.testTherapist}
      title={t(
        'kavuni.shared.developmentalTest.therapist_tsx.hasYourChildEverBeenEvaluatedByATherapist',
      )}
      description=""
    />
  </TestPage>
);

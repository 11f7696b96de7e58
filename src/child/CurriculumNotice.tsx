import { type ReactNode, useEffect, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { changeFlowState, flowStateOf } from '#children/flowState.ts';
import { Coverable } from '#common/Coverable.tsx';
import { t } from '#i18n/lookup.ts';
import { logTutorialStepStart } from '#sdk/analytics/index.ts';
import { TutorialWelcomeModal } from './TutorialWelcomeModal.tsx';

const DELAY_MS = 1000;

/** Shows a notice in child mode that the curriculum is ready, until its button is pressed. */
export function CurriculumNotice({ children }: { children: ReactNode }) {
  const childId = useAppSelector(({ common }) => common.child?.id);
  const isGateOpen = useAppSelector(({ navigation }) => navigation.url.query.parental_gate === '1');
  const [isPending, setIsPending] = useState(() => {
    const { child } = store.getState().common;
    return child !== undefined && flowStateOf(child) === 'curriculumCreated';
  });
  const [isVisible, setIsVisible] = useState(false);
  useEffect(() => {
    // On iOS the parental gate could not open while the notice is open.
    if (!isPending || isGateOpen) return;
    const timer = setTimeout(() => setIsVisible(true), DELAY_MS);
    return () => {
      clearTimeout(timer);
      setIsVisible(false);
    };
  }, [isPending, isGateOpen]);

  return (
    <>
      <Coverable isCovered={isVisible && childId !== undefined}>{children}</Coverable>
      {childId && (
        <TutorialWelcomeModal
          visible={isVisible}
          title={t('kavuni.child.tutorial_tsx.curriculumIsReady')}
          message={t(
            'kavuni.child.tutorial_tsx.yourChildCanNowLearnMoreEfficientlyWithATailorMadeCurriculum',
          )}
          buttonText={t('tutorial.welcome.buttonText')}
          onClick={() => {
            setIsPending(false);
            logTutorialStepStart('dashboard', 1);
            changeFlowState(childId, 'switchModeButton');
          }}
        />
      )}
    </>
  );
}

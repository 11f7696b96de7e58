import { type ReactNode, useEffect, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { changeFlowState, flowStateOf } from '#children/flowState.ts';
import { Coverable } from '#common/Coverable.tsx';
import { t } from '#i18n/lookup.ts';
import { logTutorialStepStart } from '#sdk/analytics/index.ts';
import { TutorialWelcomeModal } from './TutorialWelcomeModal.tsx';

const DELAY = 1000;

/** Greets the child who comes to this page for the first time after the curriculum was made. */
export function CurriculumNotice({ children }: { children: ReactNode }) {
  const childId = useAppSelector(({ common }) => common.child?.id);
  const isGated = useAppSelector(({ navigation }) => navigation.url.query.parental_gate === '1');
  const [isNew, setIsNew] = useState(() => {
    const { child } = store.getState().common;
    return child !== undefined && flowStateOf(child) === 'curriculumCreated';
  });
  const [isVisible, setIsVisible] = useState(false);
  useEffect(() => {
    // On iOS it would lie over the gate.
    if (!isNew || isGated) return;
    const shown = setTimeout(() => setIsVisible(true), DELAY);
    return () => {
      clearTimeout(shown);
      setIsVisible(false);
    };
  }, [isNew, isGated]);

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
            setIsNew(false);
            logTutorialStepStart('dashboard', 1);
            changeFlowState(childId, 'switchModeButton');
          }}
        />
      )}
    </>
  );
}

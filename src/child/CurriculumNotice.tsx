import { useEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { changeFlowState } from '#children/flowState.ts';
import { t } from '#i18n/lookup.ts';
import { logTutorialStepStart } from '#sdk/analytics/index.ts';
import { TutorialWelcomeModal } from './TutorialWelcomeModal.tsx';

const DELAY = 1000;

/** Greets the child who comes here for the first time after the curriculum was made. */
export function CurriculumNotice() {
  const dispatch = useAppDispatch();
  const isCreated = useAppSelector(({ config }) => config.flowState === 'curriculumCreated');
  const [wasCreated] = useState(isCreated);
  const [isVisible, setIsVisible] = useState(false);
  useEffect(() => {
    if (!wasCreated) return;
    const shown = setTimeout(() => setIsVisible(true), DELAY);
    return () => clearTimeout(shown);
  }, [wasCreated]);

  if (!isCreated) return null;
  return (
    <TutorialWelcomeModal
      visible={isVisible}
      title={t('kavuni.child.tutorial_tsx.curriculumIsReady')}
      message={t(
        'kavuni.child.tutorial_tsx.yourChildCanNowLearnMoreEfficientlyWithATailorMadeCurriculum',
      )}
      buttonText={t('tutorial.welcome.buttonText')}
      onClick={() => {
        setIsVisible(false);
        logTutorialStepStart('dashboard', 1);
        dispatch(changeFlowState('switchModeButton'));
      }}
    />
  );
}

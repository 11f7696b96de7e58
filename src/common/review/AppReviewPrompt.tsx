import { useEffect, useState } from 'react';
import { useSplashCompleted } from '#app/splash.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import type { ProfileAction } from '#messages/generated/apipb/profile.ts';
import { logError } from '#sdk/analytics/index.ts';
import { modules } from '#sdk/native/modules.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import { consumeAction, ProfileActions } from '../profileActions.ts';
import { useIsWithChild } from '../withChild.ts';
import { type Rating, RatingModal } from './RatingModal.tsx';

/** Ids of the review requests shown since the app started, on any screen. */
const shown = new Set<string>();

function finish(action: ProfileAction): void {
  consumeAction(action).catch((error) => logError('review.consume', error));
}

function postpone(action: ProfileAction): void {
  const key = `ActionState_${action.id}`;
  if (getItem(key)) finish(action);
  else setItem(key, '1');
}

export interface AppReviewPromptProps {
  openFeedback(): void;
}

/** Asks for a rating when the server wants one. */
export function AppReviewPrompt({ openFeedback }: AppReviewPromptProps) {
  const actions = useAppSelector(({ common }) => common.profile?.actions);
  const isSplashOver = useSplashCompleted();
  const isWithChild = useIsWithChild();
  const [action, setAction] = useState<ProfileAction>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: new actions may contain a review request
  useEffect(() => {
    if (!isSplashOver || action) return;
    ProfileActions.checkAppReviewAction((found, done) => {
      done(false);
      if (shown.has(found.id)) return;
      shown.add(found.id);
      setAction(found);
    });
  }, [actions, isSplashOver, action]);

  // A child's exercise may be open on top of this screen.
  if (!action || isWithChild) return null;
  const answer = (rating: Rating) => {
    setAction(undefined);
    if (rating === 'later') {
      postpone(action);
      return;
    }
    if (rating === 'great') modules.KavuniUtils.requestStoreReview();
    finish(action);
    if (rating !== 'great') openFeedback();
  };
  return (
    <RatingModal title={action.payload.title} subtitle={action.payload.subtitle} onPress={answer} />
  );
}

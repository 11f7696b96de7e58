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
const shownIds = new Set<string>();

function markCompleted(action: ProfileAction): void {
  consumeAction(action).catch((error) => logError('review.consume', error));
}

/** Shows the request again after the next app start, but only once. Then it counts as completed. */
function postpone(action: ProfileAction): void {
  const key = `ActionState_${action.id}`;
  if (getItem(key)) markCompleted(action);
  else setItem(key, '1');
}

interface AppReviewPromptProps {
  openFeedback(): void;
}

/** Asks the parent to rate the app when the server requests it. */
export function AppReviewPrompt({ openFeedback }: AppReviewPromptProps) {
  const actions = useAppSelector(({ common }) => common.profile?.actions);
  const isSplashOver = useSplashCompleted();
  const isWithChild = useIsWithChild();
  const [action, setAction] = useState<ProfileAction>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: new actions may contain a review request
  useEffect(() => {
    if (!isSplashOver || action) return;
    ProfileActions.checkAppReviewAction((request, done) => {
      done(false);
      if (shownIds.has(request.id)) return;
      shownIds.add(request.id);
      setAction(request);
    });
  }, [actions, isSplashOver, action]);

  // Don't ask a child, whose exercise may be open on top of this screen.
  if (!action || isWithChild) return null;
  const handleRating = (rating: Rating) => {
    setAction(undefined);
    if (rating === 'later') {
      postpone(action);
      return;
    }
    if (rating === 'great') modules.KavuniUtils.requestStoreReview();
    markCompleted(action);
    if (rating !== 'great') openFeedback();
  };
  return (
    <RatingModal
      title={action.payload.title}
      subtitle={action.payload.subtitle}
      onPress={handleRating}
    />
  );
}

import { Linking } from 'react-native';
import { navigationPush } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { alertParent } from '#common/alertParent.ts';
import { t } from '#i18n/lookup.ts';
import type { Profile, ProfileAction } from '#messages/generated/apipb/profile.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';

const logger = createLogger('bootstrap.actions');

/** Runs an action and calls `done(true)` when it is completed, so that the server can delete it. */
type ActionHandler = (action: ProfileAction, done: (isConsumed: boolean) => void) => void;

type Handlers = Record<string, ActionHandler>;

const logFailure = ({ kind }: ProfileAction) => event('profileAction:failure', { kind });

/** Ids of actions that the server has deleted. Profiles requested earlier may still list them. */
const consumedIds = new Set<string>();

async function consume(profileId: string, action: ProfileAction): Promise<Profile> {
  const { id, kind, payload } = action;
  // The accounts client also writes the returned profile to the store.
  const profile = await newAccountsApi().consumeProfileAction(profileId, id);
  consumedIds.add(id);
  event('profileAction:consume', { kind, payload: JSON.stringify(payload) });
  return profile;
}

/** Tells the server that an action is completed. If this fails, the server sends it again. */
export async function consumeAction(action: ProfileAction): Promise<void> {
  await consume(store.getState().common.profileID, action);
}

/**
 * Runs the action with the highest priority among those for this edition that have a handler. When
 * the server has confirmed its completion, runs the next one.
 */
function runNextAction(handlers: Handlers, profile = store.getState().common.profile): void {
  if (!profile) return;
  const [action] = profile.actions
    .filter(
      ({ id, kind, editions }) =>
        !consumedIds.has(id) &&
        Object.hasOwn(handlers, kind) &&
        editions.includes(deviceinfo.edition),
    )
    .sort((a, b) => b.priority - a.priority);
  if (!action) return;
  let isDone = false;
  handlers[action.kind]?.(action, (isConsumed) => {
    if (isDone) return;
    isDone = true;
    if (!isConsumed) return;
    consume(profile.id, action).then(
      (updated) => runNextAction(handlers, updated),
      (error) => logger.warn('failed to mark an action as completed:', action.kind, error),
    );
  });
}

function openUrl(url: string): void {
  if (url.startsWith('http')) {
    Linking.openURL(url).catch((error) => logger.warn('failed to open the link:', error));
    return;
  }
  store.dispatch(navigationPush(url, 'profile-action', false, true));
}

export const showAlert: ActionHandler = (action, done) => {
  const { kind, payload } = action;
  const { title, subtitle, negativeButtonText, positiveButtonText } = payload;
  if (!title || !subtitle) {
    logFailure(action);
    done(true);
    return;
  }
  const button = (clickedButton: string, text: string, url?: string) => ({
    text,
    style: clickedButton === 'negative' ? ('cancel' as const) : ('default' as const),
    onPress() {
      if (url) openUrl(url);
      event('profileAction:alert:click', { kind, clickedButton });
      done(true);
    },
  });
  const buttons = [button('positive', positiveButtonText || t('ok'), payload.positiveButtonURL)];
  if (negativeButtonText)
    buttons.unshift(button('negative', negativeButtonText, payload.negativeButtonURL));
  alertParent(title, subtitle, buttons, { cancelable: false });
};

export const refreshToken: ActionHandler = async (action, done) => {
  const { common, config: settings } = store.getState();
  const { session } = settings;
  await session?.safeRefresh(common.cloud.accounts, config().clientID);
  if (!session || session.hasRefreshFailed) {
    logger.error('failed to refresh the tokens');
    logFailure(action);
    return;
  }
  logger.warn('token refreshed!');
  done(true);
};

/** Runs actions that the server has added to the parent's profile, such as showing an alert. */
export const ProfileActions = {
  checkAppSelectActions: (): void => runNextAction({ 'appselect-alert': showAlert }),
  checkStartUpActions: (profile: Profile): void =>
    runNextAction({ 'refresh-token': refreshToken, 'startup-alert': showAlert }, profile),
  checkAppReviewAction: (handler: ActionHandler): void => runNextAction({ 'app-review': handler }),
  checkAnyAction: (kind: string, handler: ActionHandler): void =>
    runNextAction({ [kind]: handler }),
};

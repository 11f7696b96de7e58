import { Linking } from 'react-native';
import { navigationPush } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { tellGrownUp } from '#common/tellGrownUp.ts';
import { t } from '#i18n/lookup.ts';
import type { Profile, ProfileAction } from '#messages/generated/apipb/profile.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';

const logger = createLogger('bootstrap.actions');

/** Calls `done(true)` when the action has done its work and the server may forget it. */
export type ActionHandler = (action: ProfileAction, done: (isConsumed: boolean) => void) => void;

type Handlers = Record<string, ActionHandler>;

const fail = ({ kind }: ProfileAction) => event('profileAction:failure', { kind });

/** Ids of those that this run of the app has done: a profile may go on listing them. */
const consumed = new Set<string>();

async function consume(profileId: string, action: ProfileAction): Promise<Profile> {
  const { id, kind, payload } = action;
  // The accounts client puts the profile that comes back into the store.
  const profile = await newAccountsApi().consumeProfileAction(profileId, id);
  consumed.add(id);
  event('profileAction:consume', { kind, payload: JSON.stringify(payload) });
  return profile;
}

/** Fails when the server cannot be reached; the action then comes again. */
export async function consumeAction(action: ProfileAction): Promise<void> {
  await consume(store.getState().common.profileID, action);
}

/** Handles the most important action that is meant for this app, and after it the next. */
function check(handlers: Handlers, profile = store.getState().common.profile): void {
  if (!profile) return;
  const [action] = profile.actions
    .filter(
      ({ id, kind, editions }) =>
        !consumed.has(id) && Object.hasOwn(handlers, kind) && editions.includes(deviceinfo.edition),
    )
    .sort((a, b) => b.priority - a.priority);
  if (!action) return;
  let isOver = false;
  handlers[action.kind]?.(action, (isConsumed) => {
    if (isOver) return;
    isOver = true;
    if (!isConsumed) return;
    consume(profile.id, action).then(
      (updated) => check(handlers, updated),
      (error) => logger.warn('the action was not consumed', action.kind, error),
    );
  });
}

function open(url: string): void {
  if (url.startsWith('http')) {
    Linking.openURL(url).catch((error) => logger.warn('no app opens the link', error));
    return;
  }
  store.dispatch(navigationPush(url, 'profile-action', false, true));
}

export const showAlert: ActionHandler = (action, done) => {
  const { kind, payload } = action;
  const { title, subtitle, negativeButtonText, positiveButtonText } = payload;
  if (!title || !subtitle) {
    fail(action);
    done(true);
    return;
  }
  const button = (clickedButton: string, text: string, url?: string) => ({
    text,
    style: clickedButton === 'negative' ? ('cancel' as const) : ('default' as const),
    onPress() {
      if (url) open(url);
      event('profileAction:alert:click', { kind, clickedButton });
      done(true);
    },
  });
  const buttons = [button('positive', positiveButtonText || t('ok'), payload.positiveButtonURL)];
  if (negativeButtonText)
    buttons.unshift(button('negative', negativeButtonText, payload.negativeButtonURL));
  tellGrownUp(title, subtitle, buttons, { cancelable: false });
};

export const refreshToken: ActionHandler = async (action, done) => {
  const { common, config: settings } = store.getState();
  const { session } = settings;
  await session?.safeRefresh(common.cloud.accounts, config().clientID);
  if (!session || session.hasRefreshFailed) {
    logger.error('the tokens were not refreshed');
    fail(action);
    return;
  }
  logger.warn('token refreshed!');
  done(true);
};

/** What the server asks the app to do for this parent. */
export const ProfileActions = {
  checkAppSelectActions: (): void => check({ 'appselect-alert': showAlert }),
  checkStartUpActions: (profile: Profile): void =>
    check({ 'refresh-token': refreshToken, 'startup-alert': showAlert }, profile),
  checkAppReviewAction: (handler: ActionHandler): void => check({ 'app-review': handler }),
  checkAnyAction: (kind: string, handler: ActionHandler): void => check({ [kind]: handler }),
};

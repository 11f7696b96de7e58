import { NativeModules } from 'react-native';
import { IS_IOS } from './platform.ts';

/** Directories that the platform doesn't have are `undefined`. */
export interface Directories {
  mainBundleDirectory?: string;
  cachesDirectory?: string;
  documentDirectory?: string;
  libraryDirectory?: string;
  picturesDirectory?: string;
  musicDirectory?: string;
  temporaryDirectory?: string;
  DCIMDir?: string;
  movieDirectory?: string;
  ringtoneDirectory?: string;
  SDCardDirectory?: string;
  SDCardApplicationDirectory?: string;
}

/** Constants about the device, set by the native side before the script starts. */
export interface DeviceInfo extends Directories {
  app: string;
  edition: 'kavuni' | 'speech' | 'kid' | 'school' | 'classroom' | 'relva' | 'corvanta';
  appVersion: string;
  buildNumber: number | string;
  bundleId: string;
  /** Such as "US". */
  deviceCountry: string;
  deviceLocale: string;
  systemVersion: string;
  uniqueId: string;
  isTablet: boolean;
  screenLayout: 'small' | 'normal' | 'large' | 'xlarge';
  supportsHaptics: boolean;
  supportsIOSContextMenu: boolean;
  openGlFragUniVector: number;
  isUITesting?: boolean;
}

interface SearchItem {
  domain: string;
  uniqueIdentifier: string;
  keywords: string[];
  title: string;
  thumbnailUri: string;
  contentDescription: string;
}

/** `KavuniModule`, which exists only on iOS. */
interface AppModule {
  /** A small, normal or large phone, a tablet or a large tablet. */
  userInterfaceIdiom: 'small' | 'median' | 'big' | 'pad' | 'pad-big';
  capabilities: string;
  name: string;
  model: string;
  localizedModel: string;
  systemName: string;
  systemVersion: string;
  isTall: boolean;
  checkDynamicUrl(url: string): Promise<string>;
  checkStartUrl(): Promise<string>;
  customevent(name: string, params: Record<string, unknown>): void;
  viewcontent(id: string): void;
  setLanguage(language: string): void;
  indexSearchItems(items: SearchItem[]): Promise<unknown>;
  deleteSearchItems(ids: string[]): Promise<unknown>;
  overrideUserInterfaceStyle(style: 'light' | 'unspecified'): void;
  checkAdvertiserTracking(): void;
  // The app doesn't call the following functions.
  config(): Promise<unknown>;
  getObject(key: string): Promise<unknown>;
  removeObject(key: string): Promise<unknown>;
  setStringObject(key: string, value: string): void;
  setDataObject(key: string, value: string): void;
  reload(): void;
  requestGuidedAccessSession(on: boolean): Promise<unknown>;
}

interface UtilsModule {
  onFullScreen(): void;
  offFullScreen(): void;
  openPermissionSettings(): void;
  requestStoreReview(): void;
  registerForPushNotifications(provisional: boolean): Promise<string>;
  getNotificationStatus(): Promise<string> | undefined;
}

interface OrientationModule {
  initialOrientation?: string;
  lockToPortrait(): void;
  lockToLandscape(): void;
  lockToLandscapeLeft(): void;
  lockToLandscapeRight(): void;
  unlockAllOrientations(): void;
}

export interface SavedSession {
  email: string;
  profileid: string;
  refresh: string;
  tokentype: string;
  jwt: string;
}

interface AccountManagerModule {
  prepare(accounts: string, clientID: string, environment: string): void;
  getSession(): Promise<SavedSession>;
  saveSession(session: SavedSession): void;
  removeAccounts(): void;
  refreshToken(accounts: string, clientID: string): void;
}

/** A scheduled notification, of which a phone only reports the identifier. */
export interface PendingNotification {
  identifier: string;
}

export interface LocalNotification extends PendingNotification {
  trigger: string;
  content: {
    title: string;
    body: string;
    sound?: string;
    category?: string;
    userInfo?: Record<string, unknown>;
  };
}

interface LocalNotificationsModule {
  schedule(notification: LocalNotification): Promise<unknown>;
  list(): Promise<string[]>;
  scan(from: string, to: string): Promise<PendingNotification[]>;
  cancel(identifiers: string[]): Promise<unknown>;
}

interface DontGoNotificationModule {
  setEnabled(enabled: boolean): void;
  setLeaveNotificationText(title: string, body: string): void;
  clearLeaveNotification(): void;
  updateGameTime(playedSeconds: number, goalSeconds: number): void;
}

export interface GameModule {
  openGame(start: string): void;
  openEmotionsGame(start: string): void;
  addGameToQueue(start: string): void;
  expandProvisioner(): Promise<unknown>;
}

/** An older native side may lack any of these functions. */
interface ServiceAnalyticsModule {
  connect?(userId: string, token: string): void;
  disconnect?(): void;
  updateUserInfo?(userId: string, childId: string): void;
}

/** The native modules by the names that the native side registers. */
interface RegisteredModules {
  KavuniModule: AppModule;
  KavuniUtils: UtilsModule;
  RNHttpServer?: object;
  KavuniDeviceInfo: DeviceInfo;
  KavuniServiceAnalytics?: ServiceAnalyticsModule;
  Orientation?: OrientationModule;
  KavuniAccountManager: AccountManagerModule;
  LocalNotificationsModule: LocalNotificationsModule;
  DontGoNotificationModule: DontGoNotificationModule;
  KavuniTrackerStore?: { setTrackerId(id: string): void };
  KavuniGame: GameModule;
  OrientationEmitterIOS?: object;
  AccountModule?: { logout(): Promise<unknown>; userInfo(email: string, userId: string): void };
}

const native = NativeModules as unknown as RegisteredModules;

const doNothing = () => undefined;
const neverSettle = () => new Promise<never>(doNothing);

/** Replaces `KavuniModule` on Android, where it doesn't exist. Its promises never settle. */
const inertAppModule: AppModule = {
  userInterfaceIdiom: 'median',
  capabilities: '',
  name: '',
  model: '',
  localizedModel: '',
  systemName: '',
  systemVersion: '',
  isTall: false,
  indexSearchItems: neverSettle,
  deleteSearchItems: neverSettle,
  config: neverSettle,
  getObject: neverSettle,
  removeObject: neverSettle,
  requestGuidedAccessSession: neverSettle,
  checkStartUrl: neverSettle,
  checkDynamicUrl: neverSettle,
  customevent: doNothing,
  viewcontent: doNothing,
  reload: doNothing,
  setStringObject: doNothing,
  setDataObject: doNothing,
  overrideUserInterfaceStyle: doNothing,
  checkAdvertiserTracking: doNothing,
  setLanguage: doNothing,
};

/** Uses the native module as prototype: a copy would lose functions that are not its own properties. */
const createAndroidUtils = (): UtilsModule =>
  Object.assign(Object.create(native.KavuniUtils ?? null), {
    registerForPushNotifications: neverSettle,
    getNotificationStatus: doNothing,
  });

/** The native modules by the app's names for them. */
export const modules = {
  KavuniModule: IS_IOS ? native.KavuniModule : inertAppModule,
  KavuniUtils: IS_IOS ? native.KavuniUtils : createAndroidUtils(),
  HttpServer: native.RNHttpServer,
  DeviceInfo: native.KavuniDeviceInfo,
  KavuniAnalytics: native.KavuniServiceAnalytics,
  Orientation: native.Orientation,
  KavuniAccountManager: native.KavuniAccountManager,
  LocalNotifications: native.LocalNotificationsModule,
  DontGoNotification: native.DontGoNotificationModule,
  TrackerStore: native.KavuniTrackerStore,
  KavuniGame: native.KavuniGame,
  /** Emits `OrientationChanged`. If the native side has no separate module for it, `Orientation` does. */
  OrientationEmitterIOS: IS_IOS ? (native.OrientationEmitterIOS ?? native.Orientation) : undefined,
  AccountModule: IS_IOS ? native.AccountModule : undefined,
};

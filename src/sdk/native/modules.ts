import { NativeModules } from 'react-native';
import { IS_IOS } from './platform.ts';

/** What the phone's native side says of the device; constants from before the script starts. */
export interface DeviceInfo {
  app: string;
  edition: string;
  appVersion: string;
  buildNumber: number | string;
  bundleId: string;
  /** Like "US". */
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

export interface SearchItem {
  domain: string;
  uniqueIdentifier: string;
  keywords: string[];
  title: string;
  thumbnailUri: string;
  contentDescription: string;
}

/** The iOS app module. */
export interface AppModule {
  /** A small, a normal and a large phone, a tablet and a large one. */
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
  config(): Promise<unknown>;
  getObject(key: string): Promise<unknown>;
  removeObject(key: string): Promise<unknown>;
  setStringObject(key: string, value: string): void;
  setDataObject(key: string, value: string): void;
  reload(): void;
  requestGuidedAccessSession(on: boolean): Promise<unknown>;
}

export interface UtilsModule {
  onFullScreen(): void;
  offFullScreen(): void;
  openPermissionSettings(): void;
  requestStoreReview(): void;
  registerForPushNotifications(provisional: boolean): Promise<string>;
  getNotificationStatus(): Promise<string> | undefined;
}

export interface OrientationModule {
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

export interface AccountManagerModule {
  prepare(accounts: string, clientID: string, environment: string): void;
  getSession(): Promise<SavedSession>;
  saveSession(session: SavedSession): void;
  removeAccounts(): void;
  refreshToken(accounts: string, clientID: string): void;
}

/** All that a phone tells of one that is still to come. */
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

export interface LocalNotificationsModule {
  schedule(notification: LocalNotification): Promise<unknown>;
  list(): Promise<string[]>;
  scan(from: string, to: string): Promise<PendingNotification[]>;
  cancel(identifiers: string[]): Promise<unknown>;
}

export interface DontGoNotificationModule {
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

/** Its members may each be missing on an older native shell. */
export interface ServiceAnalyticsModule {
  connect?(userId: string, token: string): void;
  disconnect?(): void;
  updateUserInfo?(userId: string, childId: string): void;
}

/** Which native module stands behind each entry of the map. */
interface NativeSide {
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

const native = NativeModules as unknown as NativeSide;

const nothing = () => undefined;
const never = () => new Promise<never>(nothing);

/** Android has no app module. Whoever asks it something waits for an answer that never comes. */
const inertAppModule: AppModule = {
  userInterfaceIdiom: 'median',
  capabilities: '',
  name: '',
  model: '',
  localizedModel: '',
  systemName: '',
  systemVersion: '',
  isTall: false,
  indexSearchItems: never,
  deleteSearchItems: never,
  config: never,
  getObject: never,
  removeObject: never,
  requestGuidedAccessSession: never,
  checkStartUrl: never,
  checkDynamicUrl: never,
  customevent: nothing,
  viewcontent: nothing,
  reload: nothing,
  setStringObject: nothing,
  setDataObject: nothing,
  overrideUserInterfaceStyle: nothing,
  checkAdvertiserTracking: nothing,
  setLanguage: nothing,
};

/** Native modules may keep their operations where a copy would lose them, hence the prototype. */
const androidUtils = (): UtilsModule =>
  Object.assign(Object.create(native.KavuniUtils ?? null), {
    registerForPushNotifications: never,
    getNotificationStatus: nothing,
  });

/** The native modules by the app's own names. An entry that the platform lacks is empty. */
export const modules = {
  KavuniModule: IS_IOS ? native.KavuniModule : inertAppModule,
  KavuniUtils: IS_IOS ? native.KavuniUtils : androidUtils(),
  HttpServer: native.RNHttpServer,
  DeviceInfo: native.KavuniDeviceInfo,
  KavuniAnalytics: native.KavuniServiceAnalytics,
  Orientation: native.Orientation,
  KavuniAccountManager: native.KavuniAccountManager,
  LocalNotifications: native.LocalNotificationsModule,
  DontGoNotification: native.DontGoNotificationModule,
  TrackerStore: native.KavuniTrackerStore,
  KavuniGame: native.KavuniGame,
  /** Some shells have a module of its own for the event, others tell it through `Orientation`. */
  OrientationEmitterIOS: IS_IOS ? (native.OrientationEmitterIOS ?? native.Orientation) : undefined,
  AccountModule: IS_IOS ? native.AccountModule : undefined,
};

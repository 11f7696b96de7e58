import type { GameModule } from '#sdk/native/modules.ts';
import { permissionsModule } from './access.ts';
import { biometricsModule } from './biometrics.ts';
import { ask, shell } from './bridge.ts';
import { ownEvents } from './events.ts';
import { cameraModule, exerciseScreenModule, soundRecognitionModule } from './exercise.ts';
import { orientationModule } from './orientation.ts';
import { askPermission, notificationModule, notificationStatus } from './permission.ts';
import { providerModules } from './providers.ts';
import { accountManagerModule, grpcModule, notificationsModule } from './remote.ts';
import { hapticsModule, oneShotModule, soundPlayerModule } from './sound.ts';
import { ttsModule } from './speech.ts';

const asks =
  (kind: 'system' | 'analytics' | 'notification', what: string) =>
  (...args: unknown[]) =>
    ask(kind, what, args.length > 1 ? args : args[0]);

function setLanguage(...args: [language: string, chosen?: boolean]): void {
  shell().showLanguage?.(args[0]);
  asks('system', 'app language')(...args);
}

function utilsModule() {
  const both = {
    onFullScreen: asks('system', 'full screen'),
    offFullScreen: asks('system', 'leave full screen'),
    openPermissionSettings: asks('system', 'open permission settings'),
    requestStoreReview: asks('system', 'ask for a store review'),
  };
  if (shell().device.platform === 'android') return both;
  return {
    ...both,
    registerForPushNotifications: (provisional: boolean) => askPermission(provisional),
    getNotificationStatus: async () => notificationStatus(),
    ...ownEvents('StarsEarned', 'OpenGameSettings'),
  };
}

/** The app module, which only iOS has. */
function appModule() {
  const { device } = shell();
  return {
    userInterfaceIdiom: device.form === 'tablet' ? 'pad' : 'median',
    capabilities: 'ios,premium,tts,sandbox,speech,wasm,scene,file',
    name: 'Pretend phone',
    model: 'pretend',
    localizedModel: 'pretend',
    systemName: 'iOS',
    systemVersion: '18.0',
    isTall: device.form === 'phone',
    checkDynamicUrl: async (url: string) => url,
    checkStartUrl: async () => '',
    customevent: asks('analytics', 'event'),
    viewcontent: asks('analytics', 'content viewed'),
    setLanguage,
    indexSearchItems: async () => {},
    deleteSearchItems: async () => {},
    overrideUserInterfaceStyle: asks('system', 'interface style'),
    checkAdvertiserTracking() {},
    config: async () => ({}),
    getObject: async () => null,
    removeObject: async () => {},
    setStringObject() {},
    setDataObject() {},
    reload() {
      window.location.reload();
    },
    requestGuidedAccessSession: async () => false,
  };
}

function gameModule(): GameModule {
  const open = (what: string, hasCamera: boolean) => (message: string) => {
    ask('system', what, message);
    shell().games?.open(message, hasCamera);
  };
  return {
    openGame: open('open game', false),
    openEmotionsGame: open('open camera game', true),
    addGameToQueue(message) {
      ask('system', 'queue game', message);
      shell().games?.addToQueue(message);
    },
    expandProvisioner: async () => {},
  };
}

/** Every native module that the phone's shell registers, as the pretend device plays it. */
export function createNativeModules(): Record<string, unknown> {
  const { device, info } = shell();
  const ios = device.platform === 'ios';
  return {
    KavuniDeviceInfo: info,
    KavuniUtils: utilsModule(),
    KavuniShare: {
      simple: (text: string, path: string, sourceRect?: object) =>
        ask('system', 'share', { text, path, sourceRect }),
    },
    KavuniServiceAnalytics: {
      connect: asks('analytics', 'connect'),
      disconnect: asks('analytics', 'disconnect'),
      updateUserInfo: asks('analytics', 'user information'),
    },
    KavuniAnalyticsWrapper: {
      initServices: asks('analytics', 'services'),
      setUserID: asks('analytics', 'user'),
      customevent: asks('analytics', 'event'),
      viewcontent: asks('analytics', 'content viewed'),
      sendRamMemoryInfo: asks('analytics', 'memory'),
    },
    Orientation: orientationModule(),
    KavuniAccountManager: accountManagerModule(),
    GrpcModule: grpcModule(),
    LocalNotificationsModule: notificationsModule(),
    DontGoNotificationModule: {
      setEnabled: asks('notification', 'leave notice on'),
      setLeaveNotificationText: asks('notification', 'leave notice text'),
      clearLeaveNotification: asks('notification', 'leave notice cleared'),
      updateGameTime: asks('notification', 'game time'),
    },
    KavuniNotificationModule: notificationModule(),
    KavuniTrackerStore: { setTrackerId: asks('system', 'tracker id') },
    KavuniGame: gameModule(),
    ...providerModules(),
    KavuniTTS: ttsModule(),
    KavuniSoundPlayer: soundPlayerModule(),
    KavuniHaptics: hapticsModule(),
    KavuniBiometrics: biometricsModule(),
    KavuniPermissions: permissionsModule(),
    KavuniSoundMLModule: soundRecognitionModule(),
    KavuniCameraModule: cameraModule(),
    SpeechNative: exerciseScreenModule(),
    KavuniNetwork: { isConnectionExpensive: async () => false },
    KavuniLocalization: { setLanguage },
    ...(ios && {
      KavuniModule: appModule(),
      KavuniSound: oneShotModule(),
      AccountModule: { logout: async () => {}, userInfo: asks('analytics', 'user') },
    }),
  };
}

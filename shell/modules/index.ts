import type { GameModule } from '#sdk/native/modules.ts';
import { permissionsModule } from './access.ts';
import { biometricsModule } from './biometrics.ts';
import { recordCall, shell } from './bridge.ts';
import { moduleEvents } from './events.ts';
import { cameraModule, exerciseScreenModule, soundRecognitionModule } from './exercise.ts';
import { orientationModule } from './orientation.ts';
import { notificationModule, notificationStatus, requestPermission } from './permission.ts';
import { providerModules } from './providers.ts';
import { accountManagerModule, grpcModule, notificationsModule } from './remote.ts';
import { hapticsModule, oneShotModule, soundPlayerModule } from './sound.ts';
import { ttsModule } from './speech.ts';

const recordAs =
  (kind: 'system' | 'analytics' | 'notification', what: string) =>
  (...args: unknown[]) =>
    recordCall(kind, what, args.length > 1 ? args : args[0]);

function setLanguage(...args: [language: string, chosen?: boolean]): void {
  shell().setPageLanguage?.(args[0]);
  recordAs('system', 'app language')(...args);
}

function utilsModule() {
  const commonMethods = {
    onFullScreen: recordAs('system', 'full screen'),
    offFullScreen: recordAs('system', 'leave full screen'),
    openPermissionSettings: recordAs('system', 'open permission settings'),
    requestStoreReview: recordAs('system', 'ask for a store review'),
  };
  if (shell().device.platform === 'android') return commonMethods;
  return {
    ...commonMethods,
    registerForPushNotifications: (provisional: boolean) => requestPermission(provisional),
    getNotificationStatus: async () => notificationStatus(),
    ...moduleEvents('StarsEarned', 'OpenGameSettings'),
  };
}

/** Exists on iOS only. */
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
    customevent: recordAs('analytics', 'event'),
    viewcontent: recordAs('analytics', 'content viewed'),
    setLanguage,
    indexSearchItems: async () => {},
    deleteSearchItems: async () => {},
    overrideUserInterfaceStyle: recordAs('system', 'interface style'),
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
  const gameOpener = (what: string, hasCamera: boolean) => (message: string) => {
    recordCall('system', what, message);
    shell().games?.open(message, hasCamera);
  };
  return {
    openGame: gameOpener('open game', false),
    openEmotionsGame: gameOpener('open camera game', true),
    addGameToQueue(message) {
      recordCall('system', 'queue game', message);
      shell().games?.addToQueue(message);
    },
    expandProvisioner: async () => {},
  };
}

/** The keys are the names that the app uses. */
export function createNativeModules(): Record<string, unknown> {
  const { device, info } = shell();
  const isIos = device.platform === 'ios';
  return {
    KavuniDeviceInfo: info,
    KavuniUtils: utilsModule(),
    KavuniShare: {
      simple: (text: string, path: string, sourceRect?: object) =>
        recordCall('system', 'share', { text, path, sourceRect }),
    },
    KavuniServiceAnalytics: {
      connect: recordAs('analytics', 'connect'),
      disconnect: recordAs('analytics', 'disconnect'),
      updateUserInfo: recordAs('analytics', 'user information'),
    },
    KavuniAnalyticsWrapper: {
      initServices: recordAs('analytics', 'services'),
      setUserID: recordAs('analytics', 'user'),
      customevent: recordAs('analytics', 'event'),
      viewcontent: recordAs('analytics', 'content viewed'),
      sendRamMemoryInfo: recordAs('analytics', 'memory'),
    },
    Orientation: orientationModule(),
    KavuniAccountManager: accountManagerModule(),
    GrpcModule: grpcModule(),
    LocalNotificationsModule: notificationsModule(),
    DontGoNotificationModule: {
      setEnabled: recordAs('notification', 'leave notice on'),
      setLeaveNotificationText: recordAs('notification', 'leave notice text'),
      clearLeaveNotification: recordAs('notification', 'leave notice cleared'),
      updateGameTime: recordAs('notification', 'game time'),
    },
    KavuniNotificationModule: notificationModule(),
    KavuniTrackerStore: { setTrackerId: recordAs('system', 'tracker id') },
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
    ...(isIos && {
      KavuniModule: appModule(),
      KavuniSound: oneShotModule(),
      AccountModule: { logout: async () => {}, userInfo: recordAs('analytics', 'user') },
    }),
  };
}

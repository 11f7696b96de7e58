import { NativeModules } from 'react-native';

interface SensorPrompt {
  title: string;
  fallbackTitle: string;
  sensorDescription: string;
  sensorErrorDescription: string;
  cancelText: string;
  color: string;
}

interface BiometricsModule {
  /** Whether a fingerprint or face is registered on the device. */
  isSupported(): Promise<boolean>;
  /** Rejects if the person cancels or is not recognised. */
  authenticate(reason: string, prompt: SensorPrompt): Promise<unknown>;
}

export const biometrics: BiometricsModule = NativeModules.KavuniBiometrics;

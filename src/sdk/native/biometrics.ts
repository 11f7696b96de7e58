import { NativeModules } from 'react-native';

export interface SensorPrompt {
  title: string;
  fallbackTitle: string;
  sensorDescription: string;
  sensorErrorDescription: string;
  cancelText: string;
  color: string;
}

interface BiometricsModule {
  /** Whether there is a sensor that knows somebody's finger or face. */
  isSupported(): Promise<boolean>;
  /** Fails when the person cancels or is not known. */
  authenticate(reason: string, prompt: SensorPrompt): Promise<unknown>;
}

export const biometrics: BiometricsModule = NativeModules.KavuniBiometrics;

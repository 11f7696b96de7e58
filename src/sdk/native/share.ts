import { NativeModules } from 'react-native';

interface Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface ShareModule {
  /** Opens the system's share sheet. On an iPad, the sheet points at `sourceRect`. */
  simple(text: string, path: string, sourceRect?: Rectangle): void;
}

export const KavuniShare: ShareModule = NativeModules.KavuniShare;

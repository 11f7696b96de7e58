import { NativeModules } from 'react-native';

interface Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Opens the system's sheet to share a text or a file by its address. */
export interface ShareModule {
  /** On an iPad the sheet points at the rectangle. */
  simple(text: string, path: string, sourceRect?: Rectangle): void;
}

export const KavuniShare: ShareModule = NativeModules.KavuniShare;

import { IS_IOS } from '#sdk/native/platform.ts';
import { KavuniShare } from '#sdk/native/share.ts';

interface Shared {
  /** Of a file. */
  path?: string;
  text?: string;
  /** What the sheet comes from, on an iPad. */
  sourceRect?: Parameters<typeof KavuniShare.simple>[2];
}

export function share({ path = '', text = '', sourceRect }: Shared): void {
  if (IS_IOS) KavuniShare.simple(text, path, sourceRect);
  else KavuniShare.simple(text, path);
}

import { IS_IOS } from '#sdk/native/platform.ts';
import { KavuniShare } from '#sdk/native/share.ts';

interface ShareOptions {
  /** Path or URL of a file. */
  path?: string;
  text?: string;
  /** Position of the pressed button, where an iPad opens the share sheet. */
  sourceRect?: Parameters<typeof KavuniShare.simple>[2];
}

export function share({ path = '', text = '', sourceRect }: ShareOptions): void {
  if (IS_IOS) KavuniShare.simple(text, path, sourceRect);
  else KavuniShare.simple(text, path);
}

import type { MessageType } from '#messages/message.ts';
import { dirs, exists, readBinary } from './files.ts';

/** A message packaged with the app; none when the app was built without it. */
export async function readAsset<T extends object>(
  file: string,
  type: MessageType<T>,
): Promise<T | undefined> {
  const path = `${dirs.mainBundleDirectory}/${file}`;
  if (!exists(path)) return undefined;
  const { value, error } = readBinary(path);
  if (!value) throw new Error(`${file}: ${error ?? 'empty'}`);
  return type.decode(value);
}

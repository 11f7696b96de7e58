import type { MessageType } from '#messages/message.ts';
import { host, toBytes } from './native/host.ts';

/** Reads a message from `src/assets/packaged/`. Returns `undefined` if the app lacks the file. */
export async function readAsset<T extends object>(
  file: string,
  type: MessageType<T>,
): Promise<T | undefined> {
  const { value } = host().read_packaged(file);
  return value ? type.decode(toBytes(value)) : undefined;
}

import type { MessageType } from '#messages/message.ts';
import { bytesOf, host } from './native/host.ts';

/** A message packaged with the app, from `src/assets/packaged/`; none when the app came without it. */
export async function readAsset<T extends object>(
  file: string,
  type: MessageType<T>,
): Promise<T | undefined> {
  const { value } = host().read_packaged(file);
  return value ? type.decode(bytesOf(value)) : undefined;
}

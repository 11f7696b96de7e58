import type { MessageType } from '#messages/message.ts';
import { refuseAnswer } from '../refuseAnswer.ts';

/** What tells each record from the others of its kind. Answers that nobody reads may be empty. */
const KEYS: Record<string, string> = {
  'apipb.Child': 'id',
  'apipb.Profile': 'id',
  'kavuni.aac.v1.AACUser': 'id',
  'kavuni.speech.v1.SpeechUser': 'userId',
};

function check({ typeName }: MessageType<object>, record: unknown): void {
  const key = KEYS[typeName];
  if (key && record && !(record as Record<string, unknown>)[key])
    refuseAnswer(`the answer holds a ${typeName} without ${key}`);
}

/**
 * Fails when the answer is, or holds, a record that nobody can be told by. Some networks answer in a
 * service's place, and an empty answer decodes too.
 */
export function checkRecords<T extends object>(type: MessageType<T>, answer: T): T {
  check(type, answer);
  for (const [name, label, part] of type.fields) {
    if (typeof part !== 'function' || label === 'map') continue;
    const values = (answer as Record<string, unknown>)[name];
    for (const value of label === 'list' ? (values as unknown[]) : [values])
      check(part() as MessageType<object>, value);
  }
  return answer;
}

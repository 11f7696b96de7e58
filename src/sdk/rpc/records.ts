import type { MessageType } from '#messages/message.ts';
import { rejectResponse } from '../rejectResponse.ts';

/** The id field that a record must have, by message type. Other types are not checked. */
const ID_FIELDS: Record<string, string> = {
  'apipb.Child': 'id',
  'apipb.Profile': 'id',
  'kavuni.aac.v1.AACUser': 'id',
  'kavuni.speech.v1.SpeechUser': 'userId',
};

function checkId({ typeName }: MessageType<object>, record: unknown): void {
  const idField = ID_FIELDS[typeName];
  if (idField && record && !(record as Record<string, unknown>)[idField])
    rejectResponse(`the response contains a ${typeName} without ${idField}`);
}

/**
 * Throws if the response, or a record directly in it, has no id. Some networks respond in place of
 * the service, and even an empty response can be decoded.
 */
export function checkRecords<T extends object>(type: MessageType<T>, response: T): T {
  checkId(type, response);
  for (const [name, label, fieldType] of type.fields) {
    if (typeof fieldType !== 'function' || label === 'map') continue;
    const values = (response as Record<string, unknown>)[name];
    for (const value of label === 'list' ? (values as unknown[]) : [values])
      checkId(fieldType() as MessageType<object>, value);
  }
  return response;
}

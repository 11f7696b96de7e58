import { md5 as digest } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import { toUtf8 } from '#messages/text.ts';

/** Returns the hash in lower-case hexadecimal. For ids derived from content, not for security. */
export const md5 = (text: string): string => bytesToHex(digest(toUtf8(text)));

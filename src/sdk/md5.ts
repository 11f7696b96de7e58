import { md5 as digest } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import { toUtf8 } from '#messages/text.ts';

/** Names things by their content; protects nothing. In lower-case hexadecimal. */
export const md5 = (text: string): string => bytesToHex(digest(toUtf8(text)));

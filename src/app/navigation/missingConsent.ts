import type { Profile } from '#messages/generated/apipb/profile.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { createJsonStore } from '#sdk/storage/jsonStore.ts';

/**
 * Consents of the partner edition: the privacy disclosure and the use of the camera. They have the
 * names of the profile labels that contain the answers.
 */
export type Consent = 'corvanta_aydinlatma' | 'corvanta_ml_consent';

interface UnsentAnswer {
  answer: string;
  /**
   * The service's value before the parent answered, and the answers given on this device since.
   * Any other value comes from another device. An acceptance that is sent late doesn't overwrite it.
   */
  held: string[];
  /** The child that was selected when the parent answered. */
  childId?: string;
}

/** By account id. */
export const unsentConsentAnswers = {
  corvanta_aydinlatma: createJsonStore<UnsentAnswer>('unsent-disclosure'),
  corvanta_ml_consent: createJsonStore<UnsentAnswer>('unsent-camera-consent'),
} satisfies Record<Consent, unknown>;

const needsConsents = deviceinfo.edition === 'corvanta';

/** Returns "true" or "false"; `undefined` or an empty text if there is no answer yet. */
export const getConsentAnswer = (
  consent: Consent,
  profile: Profile | undefined,
): string | undefined =>
  profile && (unsentConsentAnswers[consent].get(profile.id)?.answer ?? profile.labels[consent]);

/** Whether the parents must still accept the disclosure before `/family` or `/child` can open. */
export const lacksDisclosure = (profile: Profile | undefined): boolean =>
  needsConsents && !getConsentAnswer('corvanta_aydinlatma', profile);

/** A refusal counts as an answer. */
export function getMissingConsentPath(profile: Profile | undefined): string | undefined {
  if (lacksDisclosure(profile)) return '/aydinlatma';
  return needsConsents && !getConsentAnswer('corvanta_ml_consent', profile)
    ? '/mlConsent'
    : undefined;
}

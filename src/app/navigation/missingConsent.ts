import { Edition } from '#app/constants/identity.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import { keptByChild } from '#sdk/storage/keptByChild.ts';

/** What the partner's parents are asked, by the label of the profile that holds the answer. */
export type Consent = 'corvanta_aydinlatma' | 'corvanta_ml_consent';

interface UnsentAnswer {
  answer: string;
  /** What the service may hold unless it was answered on another device too. */
  held: string[];
  /** The child that was selected. */
  childId?: string;
}

/** Answers that the service does not have yet, by account. */
export const unsentAnswers = {
  corvanta_aydinlatma: keptByChild<UnsentAnswer>('unsent-disclosure'),
  corvanta_ml_consent: keptByChild<UnsentAnswer>('unsent-camera-consent'),
} satisfies Record<Consent, unknown>;

const isAsked = Edition.select({ corvanta: true }) ?? false;

/** "true", "false", or nothing before the first answer. */
export const answerTo = (consent: Consent, profile: Profile | undefined): string | undefined =>
  profile && (unsentAnswers[consent].get(profile.id)?.answer ?? profile.labels[consent]);

/** Without it the partner's families may use nothing that belongs to an account. */
export const lacksDisclosure = (profile: Profile | undefined): boolean =>
  isAsked && !answerTo('corvanta_aydinlatma', profile);

/** The page of the consent that the partner's parents have still to answer; any answer counts. */
export function missingConsent(profile: Profile | undefined): string | undefined {
  if (lacksDisclosure(profile)) return '/aydinlatma';
  return isAsked && !answerTo('corvanta_ml_consent', profile) ? '/mlConsent' : undefined;
}

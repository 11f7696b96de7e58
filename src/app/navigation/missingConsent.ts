import { Edition } from '#app/constants/identity.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';

/** Without it the partner's families may use nothing that belongs to an account. */
export const lacksDisclosure = (profile: Profile | undefined): boolean =>
  Edition.select({ corvanta: !profile?.labels.corvanta_aydinlatma }) ?? false;

/** The page of the consent that the partner's parents have still to answer; any answer counts. */
export function missingConsent(profile: Profile | undefined): string | undefined {
  if (!Edition.select({ corvanta: true })) return undefined;
  if (lacksDisclosure(profile)) return '/aydinlatma';
  return profile?.labels.corvanta_ml_consent ? undefined : '/mlConsent';
}

import { Edition } from '#app/constants/identity.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';

/** The page of the consent that the partner's parents have still to answer; any answer counts. */
export function missingConsent(profile: Profile | undefined): string | undefined {
  if (!Edition.select({ corvanta: true })) return undefined;
  if (!profile?.labels.corvanta_aydinlatma) return '/aydinlatma';
  return profile.labels.corvanta_ml_consent ? undefined : '/mlConsent';
}

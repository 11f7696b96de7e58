// These modules store data until the services have received it. Each registers its sender when it
// is loaded, so all are imported at the start.
import '#aac/user/sender.ts';
import '#account/emailOptOut.ts';
import '#children/flowState.ts';
import '#developmentalTest/saveResponses.ts';
import '#games/changeSettings.ts';
import '#games/consents/consents.ts';
import '#games/outbox.ts';
import '#games/path/learningPathData.ts';

/** The other apps don't need these senders. */
export const loadSpeechSenders = () =>
  Promise.all([import('#speech/outbox.ts'), import('#speech/unsentChoices.ts')]);

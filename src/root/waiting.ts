// Whatever keeps something until the services have it enters itself in the list when it is loaded.
import '#aac/user/waiting.ts';
import '#account/emailRefusal.ts';
import '#children/flowState.ts';
import '#developmentalTest/saveResponses.ts';
import '#games/changeSettings.ts';
import '#games/consents/consents.ts';
import '#games/outbox.ts';
import '#games/path/learningPathData.ts';

/** The speech app's own, which costs the other apps nothing. */
export const loadSpeech = () =>
  Promise.all([import('#speech/outbox.ts'), import('#speech/unsentChoices.ts')]);

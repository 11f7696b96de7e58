import { ask } from '../modules/bridge.ts';

/** Beside the phone it can be read what would have been shared. */
export const Share = {
  sharedAction: 'sharedAction',
  dismissedAction: 'dismissedAction',
  async share(content: { title?: string; message?: string; url?: string }) {
    ask('system', 'share', content);
    return { action: Share.sharedAction };
  },
};

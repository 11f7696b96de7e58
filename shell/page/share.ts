import { recordCall } from '../modules/bridge.ts';

/** Shares nothing: the content is only listed beside the phone. */
export const Share = {
  sharedAction: 'sharedAction',
  dismissedAction: 'dismissedAction',
  async share(content: { title?: string; message?: string; url?: string }) {
    recordCall('system', 'share', content);
    return { action: Share.sharedAction };
  },
};

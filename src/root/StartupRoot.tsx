import { useEffect, useState } from 'react';
import { App } from '#app/constants/identity.ts';
import { Initial } from '#common/Initial.tsx';
import { launch } from '#start/index.ts';
import type { FirstPageOpener } from '#start/restore.ts';
import { RootApp } from './RootApp.tsx';
import { loadSpeechSenders } from './senders.ts';

const openFirstPage = App.select<FirstPageOpener>({
  async speech(session, cloud) {
    await loadSpeechSenders();
    await (await import('#speech/start.ts')).startSpeech(session, cloud);
  },
});

/**
 * Android may take seconds to unmount the root of a closed window. Two roots would share one store.
 */
let unmountPreviousRoot = () => {};

export function StartupRoot() {
  const [hasRoot, setHasRoot] = useState(false);
  useEffect(() => {
    unmountPreviousRoot();
    unmountPreviousRoot = () => setHasRoot(false);
    launch(() => setHasRoot(true), openFirstPage);
  }, []);
  return hasRoot ? <RootApp /> : <Initial />;
}

import { useEffect, useState } from 'react';
import { App } from '#app/constants/identity.ts';
import { Initial } from '#common/Initial.tsx';
import { launch } from '#start/index.ts';
import type { OpenApp } from '#start/restore.ts';
import { RootApp } from './RootApp.tsx';
import { loadSpeech } from './waiting.ts';

const openFirstPage = App.select<OpenApp>({
  async speech(session, cloud) {
    await loadSpeech();
    await (await import('#speech/start.ts')).startSpeech(session, cloud);
  },
});

/** Android may take seconds to close a window that was left: two roots would share one store. */
let closeEarlier = () => {};

export function StartupRoot() {
  const [hasRoot, setHasRoot] = useState(false);
  useEffect(() => {
    closeEarlier();
    closeEarlier = () => setHasRoot(false);
    launch(() => setHasRoot(true), openFirstPage);
  }, []);
  return hasRoot ? <RootApp /> : <Initial />;
}

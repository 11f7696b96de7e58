import { useEffect, useState } from 'react';
import { App } from '#app/constants/identity.ts';
import { Initial } from '#common/Initial.tsx';
import { start } from '#start/index.ts';
import type { OpenApp } from '#start/restore.ts';
import { RootApp } from './RootApp.tsx';
import { loadSpeech } from './waiting.ts';

const openOwnApp = App.select<OpenApp>({
  async speech(session, cloud) {
    await loadSpeech();
    await (await import('#speech/start.ts')).startSpeech(session, cloud);
  },
});

export function StartupRoot() {
  const [hasRoot, setHasRoot] = useState(false);
  useEffect(() => {
    start(() => setHasRoot(true), openOwnApp);
  }, []);
  return hasRoot ? <RootApp /> : <Initial />;
}

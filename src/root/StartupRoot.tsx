import { useEffect, useState } from 'react';
import '#aac/user/waiting.ts';
import { App } from '#app/constants/identity.ts';
import { Initial } from '#common/Initial.tsx';
import { start } from '#start/index.ts';
import type { OpenApp } from '#start/restore.ts';
import { RootApp } from './RootApp.tsx';

const openOwnApp = App.select<OpenApp>({
  speech: async (session, cloud) => (await import('#speech/start.ts')).startSpeech(session, cloud),
});

export function StartupRoot() {
  const [hasRoot, setHasRoot] = useState(false);
  useEffect(() => {
    start(() => setHasRoot(true), openOwnApp);
  }, []);
  return hasRoot ? <RootApp /> : <Initial />;
}

import { useEffect, useState } from 'react';
import { Initial } from '#common/Initial.tsx';
import { start } from '#start/index.ts';
import { RootApp } from './RootApp.tsx';

export function StartupRoot() {
  const [hasRoot, setHasRoot] = useState(false);
  useEffect(() => {
    start(() => setHasRoot(true));
  }, []);
  return hasRoot ? <RootApp /> : <Initial />;
}

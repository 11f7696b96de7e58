import { useEffect, useEffectEvent, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import { startServer } from '#games/gameServer.ts';
import { Manager } from '#games/manager.ts';
import { ChildDashboard } from './ChildDashboard.tsx';

export default function ChildApp() {
  const isTutorialShown = useAppSelector(({ config }) => config.isTutorialShown === 'completed');
  // Before anything is drawn: a child is quick to tap.
  useState(startServer);
  const tidyUp = useEffectEvent(() => {
    if (isTutorialShown) Manager.garbageCollect();
  });
  useEffect(() => {
    const frame = requestAnimationFrame(() => tidyUp());
    return () => cancelAnimationFrame(frame);
  }, []);
  return <ChildDashboard />;
}

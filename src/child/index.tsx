import { useEffect, useState } from 'react';
import { startServer } from '#games/gameServer.ts';
import { Manager } from '#games/manager.ts';
import { MultiTouchContext } from '#packages/kavuni-ui/index.ts';
import { ChildDashboard } from './ChildDashboard.tsx';

export default function ChildApp() {
  // Before anything is drawn: a child is quick to tap.
  useState(startServer);
  useEffect(() => {
    const frame = requestAnimationFrame(() => Manager.garbageCollect());
    return () => cancelAnimationFrame(frame);
  }, []);
  return (
    <MultiTouchContext value>
      <ChildDashboard />
    </MultiTouchContext>
  );
}

import { useEffect, useState } from 'react';
import { startServer } from '#games/gameServer.ts';
import { Manager } from '#games/manager.ts';
import { MultiTouchContext } from '#packages/kavuni-ui/index.ts';
import { ChildDashboard } from './ChildDashboard.tsx';

export default function ChildApp() {
  // Start the game server during the first render, since a child may tap a game at once.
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

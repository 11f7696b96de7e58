import { type ReactNode, useEffect, useRef } from 'react';
import { StatusBar } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { event } from '#sdk/analytics/index.ts';
import { PageFrame } from '../PageFrame.tsx';

interface SheetPageProps {
  title: string;
  /** Analytics event sent when the page opens. */
  eventName: string;
  children: ReactNode;
}

/** An information page shown over the settings. */
export function SheetPage({ title, eventName, children }: SheetPageProps) {
  const name = useRef(eventName);
  useEffect(() => event(name.current), []);
  return (
    <PageFrame title={title} icon="xmark">
      {!IS_IPAD && <StatusBar barStyle="light-content" />}
      {children}
    </PageFrame>
  );
}

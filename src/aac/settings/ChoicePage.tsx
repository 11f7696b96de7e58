import type { ReactNode } from 'react';
import { OptionTitle } from './optionComponents.tsx';
import { Card, SettingsPage } from './SettingsPage.tsx';

interface ChoicePageProps {
  title: string;
  heading: string;
  /** The way back to the default, above all the choices. */
  fallback: ReactNode;
  preview?: ReactNode;
  children: ReactNode;
}

/** A page with one option. */
export const ChoicePage = ({ title, heading, fallback, preview, children }: ChoicePageProps) => (
  <SettingsPage title={title} preview={preview}>
    <Card>{fallback}</Card>
    <OptionTitle title={heading} />
    <Card>{children}</Card>
  </SettingsPage>
);

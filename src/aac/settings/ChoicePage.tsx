import type { ReactNode } from 'react';
import { OptionTitle } from './optionComponents.tsx';
import { Card, SettingsPage } from './SettingsPage.tsx';

interface ChoicePageProps {
  title: string;
  heading: string;
  /** The row above the choices that selects the default. */
  fallback: ReactNode;
  preview?: ReactNode;
  children: ReactNode;
}

export const ChoicePage = ({ title, heading, fallback, preview, children }: ChoicePageProps) => (
  <SettingsPage title={title} preview={preview}>
    <Card>{fallback}</Card>
    <OptionTitle title={heading} />
    <Card>{children}</Card>
  </SettingsPage>
);

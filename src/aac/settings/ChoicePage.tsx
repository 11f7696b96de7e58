import type { ReactNode } from 'react';
import { SelectionGroup } from '#packages/kavuni-ui/index.ts';
import type { SelectionGroupProps } from '#packages/kavuni-ui/SelectionGroup.tsx';
import { DefaultSelection, OptionTitle } from './optionComponents.tsx';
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

interface SelectionPageProps<V>
  extends Pick<ChoicePageProps, 'title' | 'heading' | 'preview'>,
    Pick<SelectionGroupProps<V>, 'items' | 'value' | 'onChange'> {
  defaultValue: V;
  defaultTitle: string;
}

/** Shows the values of an option as a list of texts. */
export const SelectionPage = <V extends string | number>({
  items,
  value,
  onChange,
  defaultValue,
  defaultTitle,
  ...page
}: SelectionPageProps<V>) => (
  <ChoicePage
    {...page}
    fallback={
      <DefaultSelection
        title={defaultTitle}
        isSelected={value === defaultValue}
        onSelected={() => onChange(defaultValue)}
      />
    }
  >
    <SelectionGroup items={items} value={value} onChange={onChange} hideTopBottomBorder />
  </ChoicePage>
);

import { useState } from 'react';
import { Translator } from '#i18n/lookup.ts';
import { TextField, type TextFieldProps } from '#packages/kavuni-ui/TextField.tsx';

const DEFAULT_NAMES = {
  child: ['kavuni.family.settings.addChild_tsx.myChild', 'options.child'],
  parent: ['boarding.defaultName', 'boarding.defaultLastName'],
} as const;

interface NameFieldProps extends Omit<TextFieldProps, 'selectTextOnFocus'> {
  value: string;
  /** Which default names to look for. Pass "parent" for a child's last name: it is the parent's. */
  from: keyof typeof DEFAULT_NAMES;
}

/** On focus, selects a default name in any language, so that typing replaces it. */
export function NameField({ value, from, onChangeText, ...rest }: NameFieldProps) {
  // Typed names are never selected: Android would do it while the user is typing, and the next
  // letter would replace the name.
  const [typed, setTyped] = useState<string>();
  const isDefault =
    value !== typed &&
    DEFAULT_NAMES[from].some((key) => Translator.inAllLanguages(key).includes(value));
  return (
    <TextField
      {...rest}
      value={value}
      selectTextOnFocus={isDefault}
      onChangeText={(text) => {
        setTyped(text);
        onChangeText?.(text);
      }}
    />
  );
}

import { useState } from 'react';
import { Translator } from '#i18n/lookup.ts';
import { TextField, type TextFieldProps } from '#packages/kavuni-ui/TextField.tsx';

const DEFAULT_NAMES = {
  child: ['kavuni.family.settings.addChild_tsx.myChild', 'options.child'],
  parent: ['boarding.defaultName', 'boarding.defaultLastName'],
} as const;

interface NameFieldProps extends Omit<TextFieldProps, 'selectTextOnFocus'> {
  value: string;
  /** Whose default names to look for. A child's last name is its parent's. */
  from: keyof typeof DEFAULT_NAMES;
}

/** Selects default names, in any language, on focus, so that typing replaces them. */
export function NameField({ value, from, onChangeText, ...rest }: NameFieldProps) {
  // Never select what was typed: Android would do so during typing, and the next letter would replace it.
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

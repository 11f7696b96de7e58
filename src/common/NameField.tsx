import { useState } from 'react';
import { Translator } from '#i18n/lookup.ts';
import { TextField, type TextFieldProps } from '#packages/kavuni-ui/TextField.tsx';

const MADE_UP = {
  child: ['kavuni.family.settings.addChild_tsx.myChild', 'options.child'],
  parent: ['boarding.defaultName', 'boarding.defaultLastName'],
} as const;

interface NameFieldProps extends Omit<TextFieldProps, 'selectTextOnFocus'> {
  value: string;
  /** A child has its last name from its parent. */
  from: keyof typeof MADE_UP;
}

/** Who touches a name that the app has made up, in whichever language, means to replace it. */
export function NameField({ value, from, onChangeText, ...rest }: NameFieldProps) {
  // Android would select a name even while it is typed, and the next letter replace it.
  const [typed, setTyped] = useState<string>();
  const isMadeUp =
    value !== typed && MADE_UP[from].some((key) => Translator.inAllLanguages(key).includes(value));
  return (
    <TextField
      {...rest}
      value={value}
      selectTextOnFocus={isMadeUp}
      onChangeText={(text) => {
        setTyped(text);
        onChangeText?.(text);
      }}
    />
  );
}

import { useState } from 'react';
import { Divider, TextField } from '#packages/kavuni-ui/index.ts';
import type { Specimen } from '../specimen.ts';

function EditableField() {
  const [value, setValue] = useState('');
  return <TextField title="First name" value={value} onChangeText={setValue} placeholder="Ada" />;
}

export const fields: Specimen[] = [
  {
    name: 'TextField',
    noPadding: true,
    draw: () => (
      <>
        <EditableField />
        <TextField title="E-mail" value="ada@example.com" keyboardType="email-address" />
        <TextField title="Password" value="secret" secureTextEntry />
        <TextField
          title="With a mistake"
          value="ada@"
          helperText="This does not look like an e-mail address."
        />
        <TextField title="Disabled" value="Cannot be changed" disabled />
      </>
    ),
  },
  {
    name: 'Divider',
    draw: () => (
      <>
        {(['hairline', 'thin', 'normal', 'bold', 'xxbold'] as const).map((size) => (
          <Divider key={size} size={size} />
        ))}
        {(['center', 'left', 'right'] as const).map((position) => (
          <Divider key={position} position={position} />
        ))}
      </>
    ),
  },
];

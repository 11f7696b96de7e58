import { useState } from 'react';
import { View } from 'react-native';
import { ExerciseIconButton } from '#packages/kavuni-ui/ExerciseIconButton.tsx';
import {
  Button,
  Icon,
  IconButton,
  SegmentedButton,
  TextButton,
} from '#packages/kavuni-ui/index.ts';
import type { Specimen } from '../specimen.ts';

const rowStyle = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 } as const;
const LOOKS = [
  { title: 'Default' },
  { title: 'Subtle', apperance: 'subtle' },
  { title: 'Disabled', disabled: true },
] as const;

function Segments({ fullWidth = false }) {
  const [value, setValue] = useState('week');
  return (
    <SegmentedButton
      fullWidth={fullWidth}
      selectedValue={value}
      onChange={setValue}
      values={[
        { value: 'day', title: 'Day' },
        { value: 'week', title: 'Week' },
        { value: 'month', title: 'Month' },
      ]}
    />
  );
}

export const buttons: Specimen[] = [
  {
    name: 'Button',
    draw: () => (
      <>
        {(['medium', 'small'] as const).map((size) => (
          <View key={size} style={rowStyle}>
            {LOOKS.map((look) => (
              <Button key={look.title} {...look} size={size} />
            ))}
          </View>
        ))}
        <View style={rowStyle}>
          {(['primary', 'secondary', 'danger'] as const).map((color) => (
            <Button key={color} title={color} color={color} size="small" />
          ))}
          {(['primary', 'danger'] as const).map((color) => (
            <Button key={color} title={color} color={color} size="small" apperance="subtle" />
          ))}
        </View>
      </>
    ),
  },
  {
    name: 'Button with icons and subtitle',
    draw: () => (
      <>
        <View style={rowStyle}>
          <Button title="Play" LeftIcon={<Icon name="play" />} />
          <Button title="Next" size="small" RightIcon={<Icon name="arrow-right" />} />
          <Button title="Child" size="small" apperance="subtle" LeftIcon={<Icon name="child" />} />
        </View>
        <Button title="Start" subtitle="Takes <b>five</b> minutes" />
        <Button title="Continue with Google" fullWidth LeftIcon={<Icon name="google" />} />
        <Button
          title="A long title that needs a second line"
          fullWidth
          apperance="subtle"
          LeftIcon={<Icon name="envelope" />}
          RightIcon={<Icon name="chevron-right" />}
        />
        <Button title="Small and wide" size="small" fullWidth />
      </>
    ),
  },
  {
    name: 'TextButton',
    draw: () => (
      <>
        <View style={{ ...rowStyle, gap: 28 }}>
          <TextButton title="Medium" />
          <TextButton title="Small" size="small" LeftIcon={<Icon name="info-circle" />} />
          <TextButton title="Danger" size="small" color="danger" />
          <TextButton title="Disabled" size="small" disabled RightIcon={<Icon name="check" />} />
        </View>
      </>
    ),
  },
  {
    name: 'IconButton',
    draw: () =>
      LOOKS.map(({ title, ...look }) => (
        <View key={title} style={rowStyle}>
          {(['xsmall', 'small', 'medium', 'large'] as const).map((size) => (
            <IconButton
              key={size}
              {...look}
              size={size}
              accessibilityLabel={`${title} ${size}`}
              Icon={<Icon name="gear" />}
            />
          ))}
        </View>
      )),
  },
  {
    name: 'ExerciseIconButton',
    draw: () => (
      <View style={{ ...rowStyle, padding: 16, borderRadius: 16, backgroundColor: '#7a97fe' }}>
        {(['small', 'medium', 'large', 'xlarge'] as const).map((size) => (
          <ExerciseIconButton
            key={size}
            size={size}
            accessibilityLabel={size}
            Icon={<Icon name="microphone" />}
          />
        ))}
      </View>
    ),
  },
  {
    name: 'SegmentedButton',
    draw: () => (
      <>
        <Segments />
        <Segments fullWidth />
      </>
    ),
  },
];

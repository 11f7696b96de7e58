import { useState } from 'react';
import { View } from 'react-native';
import { Button, Icon, Row, SelectionGroup, ToggleSwitch } from '#packages/kavuni-ui/index.ts';
import { RowWithSubtitle } from '#packages/kavuni-ui/Row.tsx';
import { ScaleToFit } from '#packages/kavuni-ui/ScaleToFit.tsx';
import { ScrollWithBar } from '#packages/kavuni-ui/ScrollWithBar.tsx';
import type { Specimen } from '../specimen.ts';

const noop = () => {};

function Switches({ disabled = false }) {
  const [values, setValues] = useState(['sounds']);
  return (
    <ToggleSwitch
      disabled={disabled}
      values={values}
      onChange={setValues}
      items={[
        { value: 'sounds', title: 'Sounds' },
        { value: 'reminders', title: 'Daily reminders' },
        { value: 'reports', title: 'Weekly reports', disabled: true },
      ]}
    />
  );
}

function Choices({ subtitle = false }) {
  const [value, setValue] = useState('10');
  return (
    <SelectionGroup
      subtitle={subtitle}
      value={value}
      onChange={setValue}
      items={[
        { value: '5', title: '5 minutes', subtitle: 'A small start' },
        { value: '10', title: '10 minutes', subtitle: 'What most families choose' },
        { value: '20', title: '20 minutes', subtitle: 'For days with more time', disabled: true },
      ]}
    />
  );
}

export const lists: Specimen[] = [
  {
    name: 'Row',
    noPadding: true,
    draw: () => (
      <View>
        <Row
          title="Opens a page"
          divider="both"
          onPress={noop}
          RightElement={<Icon name="chevron-right" size={21} color="#9b9b9b" />}
        />
        <Row
          title="With an icon"
          divider="bottom"
          onPress={noop}
          LeftElement={<Icon name="bell" color="#00adfe" style={{ marginRight: 16 }} />}
        />
        <Row title="Disabled" divider="bottom" disabled onPress={noop} />
        <Row title="Only tells something" />
      </View>
    ),
  },
  {
    name: 'RowWithSubtitle',
    noPadding: true,
    draw: () => (
      <View>
        <RowWithSubtitle
          title="Matching pictures"
          subtitle="Find the two that belong together"
          divider="both"
          onPress={noop}
        />
        <RowWithSubtitle
          title="A title so long that it has to end before it reaches the edge"
          titleNumberOfLines={1}
          subtitle="Cut to one line"
          onPress={noop}
        />
      </View>
    ),
  },
  { name: 'ToggleSwitch', noPadding: true, draw: () => <Switches /> },
  { name: 'ToggleSwitch, disabled', noPadding: true, draw: () => <Switches disabled /> },
  { name: 'SelectionGroup', noPadding: true, draw: () => <Choices /> },
  { name: 'SelectionGroup with subtitles', noPadding: true, draw: () => <Choices subtitle /> },
  {
    name: 'ScrollWithBar',
    height: 216,
    draw: () => (
      <ScrollWithBar bar={<Button title="Done" fullWidth onPress={noop} />}>
        <Choices />
      </ScrollWithBar>
    ),
  },
  {
    name: 'ScaleToFit, half as high as needed',
    height: 120,
    draw: () => (
      <ScaleToFit width={200} height={240}>
        <Choices />
      </ScaleToFit>
    ),
  },
];

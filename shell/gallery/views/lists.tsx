import { useState } from 'react';
import { View } from 'react-native';
import { Fitting } from '#packages/kavuni-ui/Fitting.tsx';
import { Button, Icon, Row, SelectionGroup, ToggleSwitch } from '#packages/kavuni-ui/index.ts';
import { RowWithSubtitle } from '#packages/kavuni-ui/Row.tsx';
import { ScrollWithBar } from '#packages/kavuni-ui/ScrollWithBar.tsx';
import type { Specimen } from '../specimen.ts';

const nothing = () => {};

function Switches({ disabled = false }) {
  const [values, change] = useState(['sounds']);
  return (
    <ToggleSwitch
      disabled={disabled}
      values={values}
      onChange={change}
      items={[
        { value: 'sounds', title: 'Sounds' },
        { value: 'reminders', title: 'Daily reminders' },
        { value: 'reports', title: 'Weekly reports', disabled: true },
      ]}
    />
  );
}

function Choices({ subtitle = false }) {
  const [value, choose] = useState('10');
  return (
    <SelectionGroup
      subtitle={subtitle}
      value={value}
      onChange={choose}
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
    bare: true,
    draw: () => (
      <View>
        <Row
          title="Opens a page"
          divider="both"
          onPress={nothing}
          RightElement={<Icon name="chevron-right" size={21} color="#9b9b9b" />}
        />
        <Row
          title="With an icon"
          divider="bottom"
          onPress={nothing}
          LeftElement={<Icon name="bell" color="#00adfe" style={{ marginRight: 16 }} />}
        />
        <Row title="Disabled" divider="bottom" disabled onPress={nothing} />
        <Row title="Only tells something" />
      </View>
    ),
  },
  {
    name: 'RowWithSubtitle',
    bare: true,
    draw: () => (
      <View>
        <RowWithSubtitle
          title="Matching pictures"
          subtitle="Find the two that belong together"
          divider="both"
          onPress={nothing}
        />
        <RowWithSubtitle
          title="A title so long that it has to end before it reaches the edge"
          titleNumberOfLines={1}
          subtitle="Cut to one line"
          onPress={nothing}
        />
      </View>
    ),
  },
  { name: 'ToggleSwitch', bare: true, draw: () => <Switches /> },
  { name: 'ToggleSwitch, disabled', bare: true, draw: () => <Switches disabled /> },
  { name: 'SelectionGroup', bare: true, draw: () => <Choices /> },
  { name: 'SelectionGroup with subtitles', bare: true, draw: () => <Choices subtitle /> },
  {
    name: 'ScrollWithBar',
    height: 216,
    draw: () => (
      <ScrollWithBar bar={<Button title="Done" fullWidth onPress={nothing} />}>
        <Choices />
      </ScrollWithBar>
    ),
  },
  {
    name: 'Fitting, half as high as needed',
    height: 120,
    draw: () => (
      <Fitting width={200} height={240}>
        <Choices />
      </Fitting>
    ),
  },
];

import { useState } from 'react';
import { View } from 'react-native';
import { Icon, KavuniText, Navigation, Row } from '#packages/kavuni-ui/index.ts';
import type { Specimen } from '../specimen.ts';

const noop = () => {};
const GAMES = Array.from({ length: 16 }, (_, index) => `Game ${index + 1}`);

const actions = (
  <Navigation.RightIconButtons
    actions={[
      { id: 'find', icon: <Icon name="search" />, onPress: noop, acccessibilityLabel: 'Search' },
      {
        id: 'more',
        icon: <Icon name="three-dots" />,
        onPress: noop,
        acccessibilityLabel: 'More',
      },
    ]}
  />
);

function Searching({ sticky = false }) {
  const [value, setValue] = useState('');
  return (
    <Navigation.PageWithSearch
      title="Games"
      placeholder="Search games"
      sticky={sticky}
      value={value}
      onChangeText={setValue}
      onCancel={() => setValue('')}
    >
      {GAMES.filter((game) => game.includes(value)).map((game) => (
        <Row key={game} title={game} divider="bottom" onPress={noop} />
      ))}
    </Navigation.PageWithSearch>
  );
}

export const navigation: Specimen[] = [
  {
    name: 'Bar',
    noPadding: true,
    draw: () => (
      <View style={{ gap: 8 }}>
        <Navigation.Bar
          title="Progress"
          left={<Navigation.BackItem Icon={<Icon name="chevron-left" />} apperance="subtle" />}
          right={actions}
          bottomDivider
        />
        <Navigation.Bar
          title="Question 4"
          left={<Navigation.BackItem title="Back" />}
          progressBar
          progressBarOffset={40}
        />
      </View>
    ),
  },
  {
    name: 'Page',
    noPadding: true,
    height: 460,
    draw: () => (
      <Navigation.Page title="Settings" right={actions}>
        {GAMES.map((game) => (
          <Row key={game} title={game} divider="bottom" onPress={noop} />
        ))}
      </Navigation.Page>
    ),
  },
  {
    name: 'Page with a coloured bar, without the big title',
    noPadding: true,
    height: 300,
    draw: () => (
      <Navigation.Page title="About" hideBigTitle barAnimatedBackgroundColor="#ffe5bf">
        <KavuniText variant="paragraph" style={{ padding: 16 }}>
          {'Scroll to see the bar take its colour. '.repeat(20)}
        </KavuniText>
      </Navigation.Page>
    ),
  },
  { name: 'PageWithSearch', noPadding: true, height: 460, draw: () => <Searching /> },
  {
    name: 'PageWithSearch, sticky',
    noPadding: true,
    height: 460,
    draw: () => <Searching sticky />,
  },
];

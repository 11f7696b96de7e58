import { render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { test } from 'vitest';
import { Collection } from './Collection.tsx';

test('a grid shows the last of an odd number too', () => {
  const draw = ({ item }: { item: string }) => <Text>{item}</Text>;
  render(<Collection data={['lips', 'air', 'words']} numColumns={2} renderItem={draw} />);
  screen.getByText('words');
});

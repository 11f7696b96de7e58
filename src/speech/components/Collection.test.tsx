import { render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { test } from 'vitest';
import { Collection } from './Collection.tsx';

test('shows the last item if two columns have an odd number of items', () => {
  const renderText = ({ item }: { item: string }) => <Text>{item}</Text>;
  render(<Collection data={['lips', 'air', 'words']} numColumns={2} renderItem={renderText} />);
  screen.getByText('words');
});

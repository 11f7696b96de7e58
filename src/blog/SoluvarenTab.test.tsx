import { act, fireEvent, render, screen } from '@testing-library/react';
import { Linking } from 'react-native';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { SoluvarenTab } from './SoluvarenTab.tsx';

test('opens the configured URL of the counselling channel, unless it is a `javascript:` URL', async () => {
  const open = vi.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(
    <Provider store={store}>
      <SoluvarenTab />
    </Provider>,
  );
  for (const channelUrl of ['zepa://solu-varen', ' JavaScript:alert(1)']) {
    store.dispatch({ type: 'ConfigTestDataSet', data: { 'soluvaren-url': channelUrl } });
    await act(async () => fireEvent.click(screen.getByText('Solu Varen Kanalına Git')));
  }
  expect(open.mock.calls).toEqual([['zepa://solu-varen']]);
});

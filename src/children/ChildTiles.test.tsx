import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import { Child } from '#messages/generated/apipb/child.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { ChildSettingsPage } from './ChildSettingsPage.tsx';

vi.mock('#common/avatar/ChildAvatar.tsx', () => ({ ChildAvatar: vi.fn(() => null) }));
installTestHost();

test('a letter of a name draws the tile of that child alone', () => {
  const children = ['ada', 'bo', 'can'].map((id) => Child.create({ id, active: true }));
  store.dispatch(updateChildren(...children));
  render(
    <Provider store={store}>
      <ChildSettingsPage />
    </Provider>,
  );
  expect(ChildAvatar).toHaveBeenCalledTimes(children.length);
  fireEvent.change(screen.getByTestId('firstName'), { target: { value: 'A' } });
  expect(ChildAvatar).toHaveBeenCalledTimes(children.length + 1);
});

import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { selectChild, updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import { Child } from '#messages/generated/apipb/child.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { ChildSettingsPage } from './ChildSettingsPage.tsx';

vi.mock('#common/avatar/ChildAvatar.tsx', () => ({ ChildAvatar: vi.fn(() => null) }));
installTestHost();

const children = ['ada', 'bo', 'can'].map((id) => Child.create({ id, active: true }));

function renderPage(): void {
  store.dispatch(updateChildren(...children));
  render(
    <Provider store={store}>
      <ChildSettingsPage />
    </Provider>,
  );
}

test('renders only the tile of the child whose name is edited', () => {
  renderPage();
  expect(ChildAvatar).toHaveBeenCalledTimes(children.length);
  fireEvent.change(screen.getByTestId('firstName'), { target: { value: 'A' } });
  expect(ChildAvatar).toHaveBeenCalledTimes(children.length + 1);
});

test('labels the selected child as active while the page shows another child', () => {
  store.dispatch(selectChild(children[0]));
  renderPage();
  fireEvent.click(screen.getByTestId('child-bo'));
  expect(screen.getByTestId('child-ada').textContent).toContain('Active');
  expect(screen.getByTestId('child-bo').textContent).not.toContain('Active');
});

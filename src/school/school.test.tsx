import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { DataSet } from '#messages/generated/apipb/analytics.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { receiveLink } from '../../shell/page/linking.ts';
import { pretend } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

installTestHost();
pretend({ edition: 'school' });

const [demo, ada, bo, gone] = [
  { id: 'demo', firstName: 'Demo Student', childInfo: { demo: 'true' } },
  { id: 'ada', firstName: 'Ada', childInfo: { color: 'rgba(73, 215, 105, 1.0)' } },
  { id: 'bo', firstName: '' },
  { id: 'gone', firstName: 'Gone', active: false },
].map((child) => Child.create({ active: true, ...child })) as [Child, Child, Child, Child];

async function openSchool(selected: Child, address = '/school') {
  const { store } = await import('#app/store/index.ts');
  const { createUrl } = await import('#app/navigation/appUrl.ts');
  const { Provider } = await import('react-redux');
  const { SimplifiedAnalytics } = await import('#sdk/rpc/clients.ts');
  vi.spyOn(SimplifiedAnalytics.prototype, 'byName').mockResolvedValue(DataSet.create());
  const { default: SchoolApp } = await import('./index.tsx');
  store.dispatch({ type: 'CommonChildrenUpdate', children: [ada, gone, bo, demo] });
  store.dispatch({ type: 'CommonChildrenSelect', child: selected });
  store.dispatch({ type: 'NavigationReset', url: createUrl(address) });
  const { createStackNavigator } = await import('#app/navigation/navigators/index.ts');
  const boardSettings = createStackNavigator({ Options: () => 'the settings of the boards' });
  render(
    <Provider store={store}>
      <SchoolApp boardSettings={boardSettings} />
    </Provider>,
  );
  await screen.findAllByTestId('student');
  return () => store.getState().common.child?.id;
}

const tiles = () => screen.getAllByTestId('student').map((tile) => tile.getAttribute('aria-label'));

afterEach(cleanup);

test('the class has the demo student first, and only lets the others be changed', async () => {
  await openSchool(ada);
  expect(tiles()).toEqual(['Demo Student', 'Ada', 'Student']);
  expect(screen.getByText('You have 2 students')).toBeTruthy();
  fireEvent.click(screen.getByTestId('editStudents'));
  expect(tiles()).toEqual(['Ada', 'Student']);
  fireEvent.click(screen.getByLabelText('Ada'));
  expect((await screen.findByTestId('childName')).getAttribute('value')).toBe('Ada');
  const { AccountApi } = await import('#sdk/accounts/index.ts');
  const update = vi.spyOn(AccountApi.prototype, 'updateChild').mockResolvedValue(ada);
  fireEvent.change(screen.getByTestId('childName'), { target: { value: 'Ada Lou' } });
  fireEvent.click(screen.getByRole('radio', { name: 'Red' }));
  fireEvent.click(screen.getByTestId('add'));
  expect(update).toHaveBeenLastCalledWith(
    expect.objectContaining({
      firstName: 'Ada Lou',
      childInfo: { color: 'rgba(255, 99, 142, 1.0)' },
    }),
    ['first_name', 'child_info.color'],
  );
});

test.each([
  ['kavunischool://student/bo', 'Student', 'bo'],
  ['kavunischool://school.kavuni.com/student/bo/search?type=game', 'Student', 'bo'],
  ['kavunischool://student/gone', 'Student', 'ada'],
  ['kavunischool://student/nobody', 'Student', 'ada'],
])('the link %s makes its student the one that all is about', async (link, title, selected) => {
  const selectedId = await openSchool(ada);
  act(() => receiveLink(link));
  await screen.findByTestId('closeStudent');
  expect(screen.getByRole('heading', { name: title })).toBeTruthy();
  expect(selectedId()).toBe(selected);
  // Games on the page of nobody would be Ada's.
  expect(screen.queryAllByTestId('playButton')).toHaveLength(selected === 'bo' ? 1 : 0);
});

test('child mode leads back to its student', async () => {
  await openSchool(ada, '/school?showChildInfo=1');
  expect(await screen.findByRole('heading', { name: 'Ada' })).toBeTruthy();
});

test("the report in a game's menu leads to the school's own form", async () => {
  await openSchool(ada, '/school?showFeedback=1');
  expect(await screen.findByTestId('feedbackMessage')).toBeTruthy();
});

test("a student's talking board is set from its game's page", async () => {
  await openSchool(ada);
  const { navigate } = await import('#app/navigation/service.ts');
  act(() => navigate('AACSettings'));
  expect(await screen.findByText('the settings of the boards')).toBeTruthy();
});

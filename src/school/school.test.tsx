import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { DataSet } from '#messages/generated/apipb/analytics.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { receiveLink, setLaunchLink } from '../../shell/page/linking.ts';
import { mockDevice } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

installTestHost();
mockDevice({ edition: 'school' });

const [demo, ada, bo, removed] = [
  { id: 'demo', firstName: 'Demo Student', childInfo: { demo: 'true' } },
  { id: 'ada', firstName: 'Ada', childInfo: { color: 'rgba(73, 215, 105, 1.0)' } },
  { id: 'bo', firstName: '' },
  { id: 'gone', firstName: 'Gone', active: false },
].map((child) => Child.create({ active: true, ...child })) as [Child, Child, Child, Child];

async function openSchool(selected: Child, path = '/school') {
  const { store } = await import('#app/store/index.ts');
  const { createUrl } = await import('#app/navigation/appUrl.ts');
  const { Provider } = await import('react-redux');
  const { SimplifiedAnalytics } = await import('#sdk/rpc/clients.ts');
  vi.spyOn(SimplifiedAnalytics.prototype, 'byName').mockResolvedValue(DataSet.create());
  const { default: SchoolApp } = await import('./index.tsx');
  store.dispatch({ type: 'CommonChildrenUpdate', children: [ada, removed, bo, demo] });
  store.dispatch({ type: 'CommonChildrenSelect', child: selected });
  store.dispatch({ type: 'NavigationReset', url: createUrl(path) });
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

const studentNames = () =>
  screen.getAllByTestId('student').map((tile) => tile.getAttribute('aria-label'));

afterEach(cleanup);

test('lists the demo student first, and lets the teacher edit only the others', async () => {
  await openSchool(ada);
  expect(studentNames()).toEqual(['Demo Student', 'Ada', 'Student']);
  expect(screen.getByText('You have 2 students')).toBeTruthy();
  fireEvent.click(screen.getByTestId('editStudents'));
  expect(studentNames()).toEqual(['Ada', 'Student']);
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
])('%s opens a page with the title "%s"; selected child: "%s"', async (link, title, selected) => {
  const selectedId = await openSchool(ada);
  act(() => receiveLink(link));
  await screen.findByTestId('closeStudent');
  expect(screen.getByRole('heading', { name: title })).toBeTruthy();
  expect(selectedId()).toBe(selected);
  // The page of a student who is not in the class has no play button: it would open child mode for
  // Ada, who is still selected.
  expect(screen.queryAllByTestId('playButton')).toHaveLength(selected === 'bo' ? 1 : 0);
});

test("opens the selected student's page when child mode requests it", async () => {
  await openSchool(ada, '/school?showChildInfo=1');
  expect(await screen.findByRole('heading', { name: 'Ada' })).toBeTruthy();
});

test("opens the student's page that child mode requests instead of the launch link's page", async () => {
  const { runLaunchCallbacks } = await import('#app/launch.ts');
  runLaunchCallbacks();
  setLaunchLink('kavunischool://student/bo');
  const selectedId = await openSchool(ada, '/school?showChildInfo=1');
  setLaunchLink(null);
  expect(screen.getByRole('heading', { name: 'Ada' })).toBeTruthy();
  expect(selectedId()).toBe('ada');
});

test('opens the feedback form when child mode requests it', async () => {
  await openSchool(ada, '/school?showFeedback=1');
  expect(await screen.findByTestId('feedbackMessage')).toBeTruthy();
});

test('opens the settings of the communication boards with the route "AACSettings"', async () => {
  await openSchool(ada);
  const { navigate } = await import('#app/navigation/service.ts');
  act(() => navigate('AACSettings'));
  expect(await screen.findByText('the settings of the boards')).toBeTruthy();
});

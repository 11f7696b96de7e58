import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { setSession, updateProfile } from '#app/actions.ts';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { store } from '#app/store/index.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import type { Ticket } from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import { toMsOptional } from '#messages/time.ts';
import { TicketService } from '#sdk/rpc/clients.ts';
import { Session } from '#sdk/session/index.ts';
import { FeedbackPage } from './FeedbackPage.tsx';
import { SupportPage } from './SupportPage.tsx';

const navigation = { goBack: vi.fn() } as unknown as Navigation;
const createTicket = vi.spyOn(TicketService.prototype, 'create');
beforeEach(() => createTicket.mockReset().mockResolvedValue({ id: 't' }));

function openPage(email: string, prefix?: string) {
  store.dispatch(updateProfile(Profile.create({ id: 'p', email })));
  render(
    <Provider store={store}>
      <FeedbackPage navigation={navigation} params={{ prefix }} />
    </Provider>,
  );
}

const typeInto = (field: string, value: string) =>
  fireEvent.change(screen.getByTestId(field), { target: { value } });
const send = () => act(async () => void fireEvent.click(screen.getByText('Send')));

test('begins the message with the `prefix` parameter, such as an exercise id', async () => {
  openPage('a@example.com', '[Exercise: title=Ba id=7]\n');
  await send();
  expect(createTicket).not.toHaveBeenCalled();
  typeInto('feedbackMessage', 'No sound');
  await send();
  expect(createTicket.mock.calls[0]?.[0]).toMatchObject({
    message: '[Exercise: title=Ba id=7]\n\nNo sound',
    userId: 'p',
    email: 'a@example.com',
    device: { isUserPremium: true },
  });
});

test('keeps the original time of a message that is sent again after a failure', async () => {
  createTicket.mockRejectedValueOnce(new Error('lost'));
  vi.useFakeTimers({ shouldAdvanceTime: true });
  openPage('a@example.com');
  typeInto('feedbackMessage', 'Help');
  await send();
  await act(() => vi.advanceTimersByTimeAsync(1600));
  await send();
  for (const message of ['Help', 'Help again']) {
    typeInto('feedbackMessage', message);
    await act(() => vi.advanceTimersByTimeAsync(5000));
    await send();
  }
  const times = createTicket.mock.calls.map(([ticket]) => toMsOptional((ticket as Ticket).time));
  expect(times).toHaveLength(4);
  expect(times[1]).toBe(times[0]);
  expect(new Set(times).size).toBe(3);
  vi.useRealTimers();
});

test('requires a valid e-mail address from an anonymous account', async () => {
  openPage('f00@anonymous.kavuni.com');
  typeInto('feedbackMessage', 'Hello');
  typeInto('feedbackEmail', 'abc');
  await send();
  expect(createTicket).not.toHaveBeenCalled();
  // Keyboard suggestions add a space
  typeInto('feedbackEmail', 'ada@example.com ');
  await send();
  expect(createTicket.mock.calls[0]?.[0]).toMatchObject({ email: 'ada@example.com' });
});

test('sends the e-mail address that an anonymous account enters on the support page', async () => {
  const claims = btoa(JSON.stringify({ email: 'f00@anonymous.kavuni.com' }));
  store.dispatch(setSession(new Session(`.${claims}.`, 'Bearer', 'r')));
  render(
    <Provider store={store}>
      <SupportPage onClose={vi.fn()} />
    </Provider>,
  );
  typeInto('email', 'ada@example.com');
  typeInto('message', 'Hello');
  await send();
  expect(createTicket.mock.calls[0]?.[0]).toMatchObject({ email: 'ada@example.com' });
});

test('shows an error when the account has an invalid e-mail address', async () => {
  openPage('nobody');
  typeInto('feedbackMessage', 'Hello');
  await send();
  await waitFor(() => screen.getByText('Failed to process request'));
  expect(createTicket).not.toHaveBeenCalled();
  expect((screen.getByTestId('feedbackMessage') as HTMLTextAreaElement).value).toBe('Hello');
});

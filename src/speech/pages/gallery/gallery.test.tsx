import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Profiler } from 'react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { ContextModal } from '#common/contextMenu/ContextModal.tsx';
import { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { KavuniShare } from '#sdk/native/share.ts';
import { installTestHost } from '../../../../shell/testing/host.ts';
import { ChildProfile } from '../profile/index.tsx';
import { GalleryScreen } from './index.tsx';
import { SinglePhotoScreen } from './SinglePhotoScreen.tsx';

const host = installTestHost();

const show = (...allImages: string[]) =>
  act(() => void store.dispatch({ type: 'SpeechImagesSet', allImages, userImages: {} }));

test('the gallery shows what is on the device when it is opened', () => {
  show('file:///1.jpg');
  vi.spyOn(host, 'fs_ls').mockReturnValue({ is_ok: true, value: ['1.jpg', '2.jpg'] });
  render(
    <Provider store={store}>
      <GalleryScreen />
    </Provider>,
  );
  expect(screen.getByText('2 Photos')).toBeTruthy();
  expect(screen.getAllByTestId(/^photo-/)).toHaveLength(2);
});

test('the page about a child shows its own latest photo, though a sibling has a newer one', () => {
  const [ada, bo] = ['ada', 'bo'].map((userId) => SpeechUser.create({ userId }));
  store.dispatch({ type: 'SpeechUserListSet', userList: [ada, bo] });
  store.dispatch({ type: 'SpeechUserSet', user: bo, exercises: [] });
  vi.spyOn(host, 'fs_ls').mockReturnValue({
    is_ok: true,
    value: ['1.bo.jpg', '2.bo.jpg', '3.ada.jpg'],
  });
  const { container } = render(
    <Provider store={store}>
      <ChildProfile />
    </Provider>,
  );
  const shown = [...container.querySelectorAll('img')].map(({ src }) => src);
  expect(shown).toEqual(Array(3).fill(expect.stringMatching(/2\.bo\.jpg$/)));
});

test('a photo that comes late leaves the one on screen to be shared and deleted', () => {
  const share = vi.spyOn(KavuniShare, 'simple').mockReturnValue(undefined);
  const shared = () => {
    fireEvent.click(screen.getByTestId('headerShare'));
    return share.mock.lastCall?.[1];
  };
  show('file:///c', 'file:///b', 'file:///a');
  render(
    <Provider store={store}>
      <SinglePhotoScreen navigation={{} as never} params={{ index: 1 }} />
    </Provider>,
  );
  expect(shared()).toBe('file:///b');
  show('file:///d', 'file:///c', 'file:///b', 'file:///a');
  expect(shared()).toBe('file:///b');
  // What takes the place of a deleted one is held as well
  show('file:///d', 'file:///c', 'file:///a');
  expect(shared()).toBe('file:///a');
  show('file:///e', 'file:///d', 'file:///c', 'file:///a');
  expect(shared()).toBe('file:///a');
});

test('a photo goes only when its parent says so', () => {
  const unlink = vi.spyOn(host, 'fs_unlink').mockReturnValue({ is_ok: true });
  show('file:///b', 'file:///a');
  render(
    <Provider store={store}>
      <SinglePhotoScreen navigation={{} as never} params={{ index: 0 }} />
    </Provider>,
  );
  for (const answer of ['Cancel', 'Delete']) {
    expect(unlink).not.toHaveBeenCalled();
    fireEvent.click(screen.getByTestId('deletePhoto'));
    fireEvent.click(screen.getByText(answer));
  }
  expect(unlink.mock.calls).toEqual([['/b']]);
});

test("a photo's menu deletes only by its own entry", async () => {
  const unlink = vi.spyOn(host, 'fs_unlink').mockClear().mockReturnValue({ is_ok: true });
  vi.spyOn(host, 'fs_ls').mockReturnValue({ is_ok: true, value: ['1.jpg', '2.jpg'] });
  render(
    <Provider store={store}>
      <ContextModal>
        <GalleryScreen />
      </ContextModal>
    </Provider>,
  );
  for (const entry of ['Show Photo', 'Remove Photo']) {
    expect(unlink).not.toHaveBeenCalled();
    fireEvent.keyDown(screen.getByTestId('photo-1'), { key: 'ContextMenu' });
    fireEvent.click(await screen.findByText(entry));
  }
  expect(unlink).toHaveBeenCalledOnce();
});

test('a finger that swipes draws the photos anew at the next one, not at each step', async () => {
  vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(400);
  act(() => void window.dispatchEvent(new Event('resize')));
  show('file:///c', 'file:///b', 'file:///a');
  const draw = vi.fn();
  render(
    <Profiler id="photos" onRender={draw}>
      <Provider store={store}>
        <SinglePhotoScreen navigation={{} as never} params={{}} />
      </Provider>
    </Profiler>,
  );
  const photo = screen.getByTestId('photoOnScreen');
  const pager = screen.getByTestId('photoPager');
  draw.mockClear();
  fireEvent.scroll(pager, { target: { scrollLeft: 9 } });
  expect(draw).not.toHaveBeenCalled();
  // Until the page has come to rest, it moves to its first photo
  await waitFor(() => {
    fireEvent.scroll(pager, { target: { scrollLeft: 400 } });
    expect(screen.getByTestId('photoOnScreen')).not.toBe(photo);
  });
});

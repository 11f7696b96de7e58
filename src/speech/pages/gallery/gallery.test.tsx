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

const setPhotos = (...allImages: string[]) =>
  act(() => void store.dispatch({ type: 'SpeechImagesSet', allImages, userImages: {} }));

test('reads the photos from the device when the gallery is opened', () => {
  setPhotos('file:///1.jpg');
  vi.spyOn(host, 'fs_ls').mockReturnValue({ is_ok: true, value: ['1.jpg', '2.jpg'] });
  render(
    <Provider store={store}>
      <GalleryScreen />
    </Provider>,
  );
  expect(screen.getByText('2 Photos')).toBeTruthy();
  expect(screen.getAllByTestId(/^photo-/)).toHaveLength(2);
});

test("shows a child's own latest photo on its profile, even if a sibling has a newer one", () => {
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
  const imageUrls = [...container.querySelectorAll('img')].map(({ src }) => src);
  expect(imageUrls).toEqual(Array(3).fill(expect.stringMatching(/2\.bo\.jpg$/)));
});

test('shares the photo on screen, even after photos were added or deleted', () => {
  const share = vi.spyOn(KavuniShare, 'simple').mockReturnValue(undefined);
  const shareCurrentPhoto = () => {
    fireEvent.click(screen.getByTestId('headerShare'));
    return share.mock.lastCall?.[1];
  };
  setPhotos('file:///c', 'file:///b', 'file:///a');
  render(
    <Provider store={store}>
      <SinglePhotoScreen navigation={{} as never} params={{ index: 1 }} />
    </Provider>,
  );
  expect(shareCurrentPhoto()).toBe('file:///b');
  setPhotos('file:///d', 'file:///c', 'file:///b', 'file:///a');
  expect(shareCurrentPhoto()).toBe('file:///b');
  // The photo that replaces the deleted one stays on screen too.
  setPhotos('file:///d', 'file:///c', 'file:///a');
  expect(shareCurrentPhoto()).toBe('file:///a');
  setPhotos('file:///e', 'file:///d', 'file:///c', 'file:///a');
  expect(shareCurrentPhoto()).toBe('file:///a');
});

test('deletes a photo only after the parent has confirmed it', () => {
  const unlink = vi.spyOn(host, 'fs_unlink').mockReturnValue({ is_ok: true });
  setPhotos('file:///b', 'file:///a');
  render(
    <Provider store={store}>
      <SinglePhotoScreen navigation={{} as never} params={{ index: 0 }} />
    </Provider>,
  );
  for (const buttonTitle of ['Cancel', 'Delete']) {
    expect(unlink).not.toHaveBeenCalled();
    fireEvent.click(screen.getByTestId('deletePhoto'));
    fireEvent.click(screen.getByText(buttonTitle));
  }
  expect(unlink.mock.calls).toEqual([['/b']]);
});

test('deletes a photo by "Remove Photo" in its menu, but not by "Show Photo"', async () => {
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

test('renders the photos again when a swipe reaches the next photo, not for each scroll event', async () => {
  vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(400);
  act(() => void window.dispatchEvent(new Event('resize')));
  setPhotos('file:///c', 'file:///b', 'file:///a');
  const onRender = vi.fn();
  render(
    <Profiler id="photos" onRender={onRender}>
      <Provider store={store}>
        <SinglePhotoScreen navigation={{} as never} params={{}} />
      </Provider>
    </Profiler>,
  );
  const photo = screen.getByTestId('photoOnScreen');
  const pager = screen.getByTestId('photoPager');
  onRender.mockClear();
  fireEvent.scroll(pager, { target: { scrollLeft: 9 } });
  expect(onRender).not.toHaveBeenCalled();
  // Shortly after it was mounted, the pager may still scroll back to its first photo.
  await waitFor(() => {
    fireEvent.scroll(pager, { target: { scrollLeft: 400 } });
    expect(screen.getByTestId('photoOnScreen')).not.toBe(photo);
  });
});

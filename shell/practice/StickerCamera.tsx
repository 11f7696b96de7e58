import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native-web';
import type { StickerCameraProps } from '#sdk/native/exercise.ts';
import type { CameraElement } from '../modules/exercise.ts';
import { AppState } from '../page/appState.ts';

/** Loaded with the first exercise that shows the camera. */
const loadCamera = () => import('./stickerCamera.ts');

function useIsActive(): boolean {
  const [state, setState] = useState<string>(AppState.currentState);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', setState);
    return () => {
      subscription.remove();
    };
  }, []);
  return state === 'active';
}

/**
 * Browser version of the native view `ZeviruZoZeruvov`. Turns the camera off while the app is in the
 * background, as phones do.
 */
export function StickerCamera({
  config,
  enableFilter = false,
  ref,
  ...rest
}: StickerCameraProps & { ref?: Ref<CameraElement> }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const view = useRef<CameraElement>(null);
  const isActive = useIsActive();
  const { path, stickerIds } = config;
  const joinedIds = stickerIds.join();

  useImperativeHandle(ref, () => {
    const element = view.current as CameraElement;
    element.photograph = async () =>
      (await loadCamera()).photographOf(canvas.current as HTMLCanvasElement);
    return element;
  }, []);

  useEffect(() => {
    if (!isActive) return;
    let isClosed = false;
    let close = () => {};
    loadCamera().then(({ showCamera }) => {
      if (isClosed || !canvas.current) return;
      const ids = joinedIds ? joinedIds.split(',') : [];
      close = showCamera(
        canvas.current,
        { path, stickerIds: ids, dataType: 'plaintext' },
        enableFilter,
      );
    });
    return () => {
      isClosed = true;
      close();
    };
  }, [isActive, path, joinedIds, enableFilter]);

  return (
    <View {...rest} ref={view as never}>
      <canvas ref={canvas} style={{ width: '100%', height: '100%', display: 'block' }} />
    </View>
  );
}

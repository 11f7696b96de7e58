import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native-web';
import type { StickerCameraProps } from '#sdk/native/exercise.ts';
import type { CameraElement } from '../modules/exercise.ts';
import { AppState } from '../page/appState.ts';

/** Loaded by the first exercise that shows the child. */
const load = () => import('./stickerCamera.ts');

function useIsInFront(): boolean {
  const [state, setState] = useState<string>(AppState.currentState);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', setState);
    return () => {
      subscription.remove();
    };
  }, []);
  return state === 'active';
}

/** The phone's view "ZeviruZoZeruvov". The system takes the camera from an app in the background. */
export function StickerCamera({
  config,
  enableFilter = false,
  ref,
  ...rest
}: StickerCameraProps & { ref?: Ref<CameraElement> }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const view = useRef<CameraElement>(null);
  const isInFront = useIsInFront();
  const { path, stickerIds } = config;
  const wanted = stickerIds.join();

  useImperativeHandle(ref, () => {
    const element = view.current as CameraElement;
    element.photograph = async () =>
      (await load()).photographOf(canvas.current as HTMLCanvasElement);
    return element;
  }, []);

  useEffect(() => {
    if (!isInFront) return;
    let isOver = false;
    let close = () => {};
    load().then(({ showCamera }) => {
      if (isOver || !canvas.current) return;
      const ids = wanted ? wanted.split(',') : [];
      close = showCamera(
        canvas.current,
        { path, stickerIds: ids, dataType: 'plaintext' },
        enableFilter,
      );
    });
    return () => {
      isOver = true;
      close();
    };
  }, [isInFront, path, wanted, enableFilter]);

  return (
    <View {...rest} ref={view as never}>
      <canvas ref={canvas} style={{ width: '100%', height: '100%', display: 'block' }} />
    </View>
  );
}

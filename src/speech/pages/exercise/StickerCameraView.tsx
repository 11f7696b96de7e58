import type { Ref } from 'react';
import { processColor, View } from 'react-native';
import { NativeStickerCamera, type StickerCameraProps } from '#sdk/native/exercise.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import type { PreparedExercise } from '../../slice.ts';

type StickerCameraViewProps = StickerCameraProps & { ref?: Ref<object> };

export function StickerCameraView({ config, style, ref, ...rest }: StickerCameraViewProps) {
  const cameraProps = { ...rest, ref: ref as never };
  if (!IS_ANDROID) {
    const color = config.color === undefined ? undefined : processColor(config.color as string);
    return <NativeStickerCamera {...cameraProps} config={{ ...config, color }} style={style} />;
  }
  // On Android the camera draws beyond its own bounds, so the parent view must clip it.
  return (
    <View style={[style, { overflow: 'hidden' }]}>
      <NativeStickerCamera {...cameraProps} config={config} style={{ flex: 1 }} />
    </View>
  );
}

export const cameraConfig = (
  stickerDbPath: string,
  exercise: Pick<PreparedExercise, 'stickerIds'>,
): StickerCameraProps['config'] => ({
  path: stickerDbPath,
  dataType: 'plaintext',
  stickerIds: exercise.stickerIds ?? [],
});

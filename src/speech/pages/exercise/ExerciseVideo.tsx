import { useMemo, useState } from 'react';
import {
  Image,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { ModelVideo } from '#packages/kavuni-ui/ModelVideo/index.ts';
import { getVideoAndThumbnail } from '../../media.ts';
import type { PreparedExercise } from '../../slice.ts';

interface ExerciseVideoProps {
  exercise: PreparedExercise;
  paused: boolean;
  style?: StyleProp<ViewStyle>;
  videoStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  onLoad?: () => void;
}

/** Shows a thumbnail until the video is ready. */
export function ExerciseVideo({
  exercise,
  paused,
  style,
  videoStyle,
  imageStyle,
  onLoad,
}: ExerciseVideoProps) {
  const [isReady, setReady] = useState(false);
  const { videoSrc, thumbnailSrc } = useMemo(() => getVideoAndThumbnail(exercise), [exercise]);
  return (
    <View style={style}>
      {videoSrc && (
        <ModelVideo
          source={videoSrc}
          paused={paused}
          onLoad={onLoad}
          onReadyForDisplay={() => setReady(true)}
          style={videoStyle}
        />
      )}
      {thumbnailSrc && !isReady && (
        <Image
          source={{ uri: thumbnailSrc }}
          resizeMode="cover"
          style={imageStyle ?? StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

import { useEffect, useState } from 'react';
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
  const [sources, setSources] = useState<ReturnType<typeof getVideoAndThumbnail>>();
  useEffect(() => setSources(getVideoAndThumbnail(exercise)), [exercise]);
  return (
    <View style={style}>
      {sources?.videoSrc && (
        <ModelVideo
          source={sources.videoSrc}
          paused={paused}
          onLoad={onLoad}
          onReadyForDisplay={() => setReady(true)}
          style={videoStyle}
        />
      )}
      {sources?.thumbnailSrc && !isReady && (
        <Image
          source={{ uri: sources.thumbnailSrc }}
          resizeMode="cover"
          style={imageStyle ?? StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

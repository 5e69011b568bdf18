import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { CachedSource } from '@/ui/images/ImageCache';
import { ImagePlaceHolder } from '@/ui/video/ImagePlaceHolder';
import { LoopingVideo } from '@/ui/video/LoopingVideo';
import { videoHeight } from '@/ui/video/videoHeight';

type Props = {
  uri: string;
  /** The picture that is shown while the video is paused. */
  source: CachedSource;
  paused?: boolean;
  style?: StyleProp<ViewStyle>;
};

/**
 * The silent video of a recipe. It is loaded when it plays for the first time, so that a long list stays fast. After a pause it
 * continues from the same position.
 */
export const MealPlanLoopVideo = ({ uri, source, paused = false, style = styles.area }: Props) => {
  const [hasPlayed, setPlayed] = useState(!paused);
  if (!paused && !hasPlayed) setPlayed(true);
  return (
    <View style={style}>
      {hasPlayed && <LoopingVideo paused={paused} source={source} style={StyleSheet.absoluteFill} uri={uri} />}
      {paused && <ImagePlaceHolder source={source} />}
    </View>
  );
};

const styles = StyleSheet.create({ area: { width: '100%', height: videoHeight } });

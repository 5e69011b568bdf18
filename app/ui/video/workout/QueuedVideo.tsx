import { Image, type StyleProp, type ViewStyle } from 'react-native';
import { strings } from '@/core/strings/strings';
import { workoutVideoImages } from '@/ui/video/workout/images';
import { TemplateNullScreen } from '@/ui/video/workout/TemplateNullScreen';

/** In the place of a workout's picture, while its video waits for its turn. */
export const QueuedVideo = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <TemplateNullScreen {...strings.videoWorkoutNullScreen.queued} style={style}>
    <Image source={workoutVideoImages.queued} style={{ marginBottom: 4 }} />
  </TemplateNullScreen>
);

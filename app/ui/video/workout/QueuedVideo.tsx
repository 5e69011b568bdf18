import { Image, type StyleProp, type ViewStyle } from 'react-native';
import { strings } from '@/core/strings/strings';
import { workoutVideoImages } from '@/ui/video/workout/images';
import { TemplateNullScreen } from '@/ui/video/workout/TemplateNullScreen';

/** Replaces the image of a workout while its video is waiting to be processed. */
export const QueuedVideo = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <TemplateNullScreen {...strings.videoWorkoutNullScreen.queued} style={style}>
    <Image source={workoutVideoImages.queued} style={{ marginBottom: 4 }} />
  </TemplateNullScreen>
);

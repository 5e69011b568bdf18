import type { StyleProp, ViewStyle } from 'react-native';
import { strings } from '@/core/strings/strings';
import { Lottie } from '@/platform/lottie/Lottie';
import { videoStatusAnimations } from '@/ui/video/status/images';
import { TemplateNullScreen } from '@/ui/video/workout/TemplateNullScreen';

/** Replaces the image of a workout while the server is processing its video. */
export const ProcessingVideo = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <TemplateNullScreen {...strings.videoWorkoutNullScreen.processing} style={style}>
    <Lottie size={32} source={videoStatusAnimations.processing} />
  </TemplateNullScreen>
);

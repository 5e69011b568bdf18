import { Image as PlatformImage, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { processingVideo } from '@/common/video/videoHelpers';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import { getFirstAvailableSource } from '@/feature/training/programs/workoutPicture';
import { Lottie } from '@/platform/lottie/Lottie';
import { Image } from '@/ui/images/Image';
import { videoStatusAnimations } from '@/ui/video/status/images';

type Props = {
  workoutPlan: Pick<PlanWorkout, 'type' | 'media' | 'exercises'>;
  imageStyle?: StyleProp<ViewStyle>;
  mediaSexPreference?: string;
};

export const PlanWorkoutImage = ({ workoutPlan, imageStyle, mediaSexPreference }: Props) => {
  const picture = getFirstAvailableSource(workoutPlan, mediaSexPreference);
  const draw = () => {
    if ('systemCardio' in picture) return <PlatformImage source={picture.icon} style={styles.activity} />;
    if (processingVideo(picture)) return <Lottie size={70} source={videoStatusAnimations.processing} />;
    return <Image {...picture} resizeMode="cover" style={styles.picture} />;
  };
  return <View style={[styles.frame, imageStyle]}>{draw()}</View>;
};

const { gray3, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  frame: {
    width: 108,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: lightGray4,
  },
  activity: { width: 40, height: 40, tintColor: gray3, resizeMode: 'contain' },
  picture: { width: '100%', height: '100%' },
});

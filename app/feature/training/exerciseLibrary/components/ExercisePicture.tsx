import { Image as PlatformImage, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { calendarIcons } from '@/common/workouts/cardioImages';
import { buildExerciseSource, buildSource } from '@/common/workouts/exercisePictures';
import type { Exercise } from '@/common/workouts/types';
import type { UploadQueueItem } from '@/core/uploads/types';
import { exerciseUploadPreview } from '@/feature/training/exerciseLibrary/selectors';
import { useFileAddress } from '@/platform/files/useFileAddress';
import { Image } from '@/ui/images/Image';

type Props = { exercise: Exercise; upload?: UploadQueueItem; mediaSexPreference?: string };

const UploadPicture = ({ upload }: { upload: UploadQueueItem }) => {
  const uri = useFileAddress(exerciseUploadPreview(upload).uri);
  return <PlatformImage source={uri ? { uri } : undefined} style={styles.picture} />;
};

/**
 * The picture of an exercise in a list: the preview of a pending video upload, the icon of an activity, or the exercise's own
 * picture.
 */
export const ExercisePicture = ({ exercise, upload, mediaSexPreference }: Props) => {
  const activity = calendarIcons[exercise.id];
  if (upload) return <UploadPicture upload={upload} />;
  if (activity !== undefined) {
    return (
      <View style={[styles.picture, styles.activity]}>
        <PlatformImage source={activity} style={styles.icon} />
      </View>
    );
  }
  const source = buildExerciseSource(exercise, mediaSexPreference) ?? buildSource();
  return <Image resizeMode="cover" style={styles.picture} {...source} />;
};

const { gray3, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  picture: { width: 52, height: 40, borderRadius: 4, backgroundColor: lightGray4 },
  activity: { alignItems: 'center', justifyContent: 'center' },
  icon: { width: 28, height: 28, tintColor: gray3, resizeMode: 'contain' },
});

import { Image as PlatformImage, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { calendarIcons } from '@/common/workouts/cardioImages';
import { buildExerciseSource } from '@/common/workouts/exercisePictures';
import { type ExerciseDef, RECORD_TYPES } from '@/common/workouts/types';
import { RestIcon } from '@/feature/training/workoutDef/components/RestIcon';
import { Image } from '@/ui/images/Image';

/** The width of the pictures in a workout's list, in both looks of the app. Other rows are aligned with the pictures. */
export const EXERCISE_ITEM_IMAGE_WIDTH = 52;
export const EXERCISE_ITEM_IMAGE_WIDTH_NEW = 64;

type Props = { exerciseDef: ExerciseDef; size?: 'medium' | 'large'; mediaSexPreference?: string };

/** The picture of an exercise in a workout's list, or an icon if it has none. */
export const ExerciseImage = ({ exerciseDef, size = 'medium', mediaSexPreference }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const activity = calendarIcons[exerciseDef.id];
  const isRest = exerciseDef.recordType === RECORD_TYPES.REST;
  const source = activity === undefined && !isRest ? buildExerciseSource(exerciseDef, mediaSexPreference) : undefined;
  return (
    <View style={[styles.frame, allowTotalRedesign ? styles[size] : styles.classic]}>
      {activity !== undefined && <PlatformImage source={activity} style={styles.activity} />}
      {isRest && <RestIcon color={gray3} />}
      {source && <Image resizeMode="cover" style={styles.picture} {...source} />}
    </View>
  );
};

const { gray3, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: lightGray4,
  },
  classic: { width: EXERCISE_ITEM_IMAGE_WIDTH, height: 40, borderRadius: 4 },
  medium: { width: EXERCISE_ITEM_IMAGE_WIDTH_NEW, height: 64 },
  large: { width: 74, height: 74 },
  activity: { width: 32, height: 32, tintColor: gray3, resizeMode: 'contain' },
  picture: { width: '100%', height: '100%' },
});

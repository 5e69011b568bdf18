import { Image as PlatformImage, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { calendarIcons } from '@/common/workouts/cardioImages';
import { buildExerciseSource } from '@/common/workouts/exercisePictures';
import { type ExerciseDef, RECORD_TYPES } from '@/common/workouts/types';
import { RestIcon } from '@/feature/workoutDef/components/RestIcon';
import { Image } from '@/ui/image/Image';

type Props = { exerciseDef: ExerciseDef; size?: 'medium' | 'large'; mediaSexPreference?: string };

/** The picture of an exercise in a workout's list: its own, or a sign for what has none. */
export const ExerciseImage = ({ exerciseDef, size = 'medium', mediaSexPreference }: Props) => {
  const activity = calendarIcons[exerciseDef.id];
  const source = activity === undefined ? buildExerciseSource(exerciseDef, mediaSexPreference) : undefined;
  return (
    <View style={[styles.frame, styles[size]]}>
      {activity !== undefined && <PlatformImage source={activity} style={styles.activity} />}
      {exerciseDef.recordType === RECORD_TYPES.REST && <RestIcon color={gray3} />}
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
  medium: { width: 56, height: 56 },
  large: { width: 72, height: 72 },
  activity: { width: 32, height: 32, tintColor: gray3, resizeMode: 'contain' },
  picture: { width: '100%', height: '100%' },
});

import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { defineQuality, extractLoopVideoUri } from '@/common/video/videoHelpers';
import { buildExerciseSource } from '@/common/workouts/exercisePictures';
import { targetText } from '@/common/workouts/exerciseTexts';
import { type ExerciseDef, WorkoutType } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { ExerciseVideo } from '@/feature/training/exerciseDetails/components/ExerciseVideo';
import { EndWorkout } from '@/feature/training/intervalWorkout/components/EndWorkout';
import { ExerciseContent } from '@/feature/training/intervalWorkout/components/ExerciseContent';
import { getWorkoutIntervalIcon } from '@/feature/training/intervalWorkout/components/getWorkoutIntervalIcon';
import { ImagePlaceHolder } from '@/feature/training/intervalWorkout/components/ImagePlaceHolder';
import { UpNextPreview } from '@/feature/training/intervalWorkout/components/UpNextPreview';
import { isRest } from '@/feature/training/intervalWorkout/run/runItems';
import type { RunItem } from '@/feature/training/intervalWorkout/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { isOrientationLandscape } from '@/ui/screen/orientation';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  item: RunItem;
  next?: RunItem;
  /** The remaining time of this exercise or rest, in seconds. */
  time: number;
  isRunning: boolean;
  /** True to ignore touches. */
  isLocked: boolean;
  /** Called when the user opens the full video. The interval workout then pauses. */
  onFullVideo: () => void;
};

/** The height of a card's header in the redesigned look, in points. The header has two lines. */
export const CARD_HEADER_HEIGHT = 64;
/** The minimum height of a window that has room for a picture above the texts, in points. */
const LEAST_HEIGHT = 560;

const useTarget = () => {
  const age = useAppSelector(User.age);
  return (def?: ExerciseDef) => (def ? targetText(WorkoutType.WorkoutInterval, def, age) : '');
};

/** An exercise or a rest, with a preview of the next item. Memoized, because only the current card changes each second. */
export const ExerciseCard = memo(({ item, next, time, isRunning, isLocked, onFullVideo }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const sex = useAppSelector(User.mediaSexPreference);
  const quality = defineQuality(
    useAppSelector(User.mobileVideoQuality),
    useAppSelector((state) => state.connectionType),
  );
  const getTarget = useTarget();
  const window = useWindowDimensions();
  const isLandscape = isOrientationLandscape(window);
  const part = isLandscape && window.height < LEAST_HEIGHT && styles.part;
  const { def } = item;
  if (!def) {
    return (
      <View style={styles.card}>
        {allowTotalRedesign && <View style={styles.header} />}
        <EndWorkout />
      </View>
    );
  }

  const icon = getWorkoutIntervalIcon(item);
  const target = getTarget(def);
  return (
    <View style={[styles.card, isLocked && styles.locked]}>
      {allowTotalRedesign && (
        <View style={styles.header}>
          <AnimatedLabel numberOfLines={target ? 1 : 2} style={styles.title} variant="h4">
            {def.name}
          </AnimatedLabel>
          {target !== '' && (
            <AnimatedLabel numberOfLines={1} style={styles.title} variant="p">
              {target}
            </AnimatedLabel>
          )}
        </View>
      )}
      <View style={[styles.parts, part && styles.sideBySide]}>
        <View style={styles.picture}>
          {icon ? (
            <ImagePlaceHolder {...icon} />
          ) : (
            <ExerciseVideo
              autoPlay
              eventFrom={EVENT_FROM.EXERCISE}
              exercise={def}
              mediaSexPreference={sex}
              onEnterFullVideo={onFullVideo}
              paused={!isRunning}
              // In landscape, "cover" would cut off heads and feet.
              resizeMode={isLandscape ? 'contain' : 'cover'}
              style={styles.video}
              videoQuality={quality}
            />
          )}
        </View>
        <View style={part}>
          <ExerciseContent exerciseName={def.name} exerciseTarget={target} exerciseTime={time} />
        </View>
        {next && (
          <View style={part}>
            {!part && !allowTotalRedesign && <ListDivider />}
            <UpNextPreview
              exerciseName={next.def?.name ?? strings.workoutInterval.workoutEndName}
              exerciseTarget={getTarget(next.def)}
              exerciseTime={next.def?.intervalTime}
              icon={getWorkoutIntervalIcon(next)}
              paused={!isRunning}
              showLoopVideo={isRest(item)}
              source={next.def && buildExerciseSource(next.def, sex)?.source}
              uri={extractLoopVideoUri(next.def?.media, sex, quality)}
            />
          </View>
        )}
      </View>
    </View>
  );
});

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  card: { flex: 1, backgroundColor: white },
  locked: { pointerEvents: 'none' },
  header: {
    justifyContent: 'center',
    height: CARD_HEADER_HEIGHT,
    paddingHorizontal: 16,
    backgroundColor: colors.black,
  },
  title: { textAlign: 'center', color: white },
  parts: { flex: 1 },
  sideBySide: { flexDirection: 'row' },
  part: { flex: 1, justifyContent: 'center' },
  picture: { flex: 1 },
  video: { width: '100%', height: '100%' },
});

import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { isVideoReady } from '@/common/video/videoHelpers';
import { type DailyWorkout, WorkoutType, workoutStatus } from '@/common/workouts/types';
import { intervalProgress } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import { TalkingHeadPosition } from '@/feature/community/chatHead/components/TalkingHeadPosition';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { PrimaryContainer } from '@/ui/buttons/PrimaryContainer';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { TEST_ID } from '@/ui/kit/testID/testID';

const { previewButton, resumeButton, startWorkout, trackButton } = strings.trackerStrings;

type Props = {
  workout: DailyWorkout;
  isTrainer: boolean;
  onStart: () => void;
  /** Plays only the video, because a trainer doesn't do the workout. */
  onPreview: () => void;
};

/** Starts a workout, or resumes an interval workout that was ended early. */
export const StartButton = ({ workout, isTrainer, onStart, onPreview }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { type, status, media } = workout;
  const isPlanned = status === workoutStatus.scheduled;
  const isResumable = type === WorkoutType.WorkoutInterval && !isPlanned && intervalProgress(workout) < 100;
  const isForTrainer = type === WorkoutType.WorkoutVideo && isTrainer;
  if (!isPlanned && !isResumable && !isForTrainer) return null;
  if (type === WorkoutType.WorkoutVideo && !isVideoReady(media)) return null;

  const startText = isResumable ? resumeButton : allowTotalRedesign ? startWorkout : trackButton;
  const text = isForTrainer ? previewButton : startText;
  const button = { onPress: isForTrainer ? onPreview : onStart, testID: TEST_ID.WORKOUT_TRACKER.START_NOW };
  return (
    <PrimaryContainer>
      <TalkingHeadPosition />
      {allowTotalRedesign ? (
        <XolStyledButton {...button} text={text} />
      ) : (
        <PrimaryButton {...button} text={text.toUpperCase()} />
      )}
    </PrimaryContainer>
  );
};

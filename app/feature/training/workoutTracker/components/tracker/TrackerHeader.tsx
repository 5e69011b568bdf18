import { Keyboard, StyleSheet } from 'react-native';
import Animated, { FadeInRight } from 'react-native-reanimated';
import { useDispatch } from 'react-redux';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import { isBeingSaved } from '@/common/workflow/saving';
import { getWorkoutTitle } from '@/common/workouts/dailyWorkouts';
import { type DailyWorkout, WorkoutType, workoutStatus } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { ItemCommentsButton } from '@/feature/community/comments/components/ItemCommentsButton';
import { openTrainerNote } from '@/feature/people/trainerNotes/actions';
import { TimerControl } from '@/feature/training/workoutTracker/components/tracker/TimerControl';
import { useKeyboardIsUp } from '@/ui/inputs/keyboard/useKeyboardIsUp';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { navbarImages } from '@/ui/navbar/images';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';

const { cancel, done, save, skip } = strings.navbar;
const { NAV_BAR } = TEST_ID;

type Props = {
  workout?: DailyWorkout;
  isEditing: boolean;
  isLoading: boolean;
  onClose: () => void;
  onMenu: () => void;
  onSave: () => void;
  /** Saves an interval workout without results. */
  onSkip: () => void;
  onStartTimer: (time: number) => void;
  onStopTimer: () => void;
};

/** The header of a workout, for viewing it and for doing it. */
export const TrackerHeader = (props: Props) => {
  const { workout, isEditing, isLoading } = props;
  const isKeyboardUp = useKeyboardIsUp();
  const dispatch = useDispatch();
  const isTrainer = useAppSelector((state) => User.isTrainer(state));
  const isPlanned = workout?.status === workoutStatus.scheduled;
  // Renders again at midnight, so that a past workout isn't shown as today's.
  useAppSelector(getToday);

  const openNotes = ({ id, userID }: DailyWorkout) => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_TRACKER_TRAINER_NOTES_OPEN));
    dispatch(openTrainerNote(userID, id, TRANSITION_TYPES.SLIDE_VERTICAL));
  };
  const items = workout && (
    <>
      {isTrainer && (
        <NavbarItem
          accessibilityLabel={strings.trackerStrings.notes}
          icon={navbarImages.addNote}
          onPress={() => openNotes(workout)}
          testID={NAV_BAR.NOTES}
        />
      )}
      {(isEditing || !isPlanned) && (
        <ItemCommentsButton attachTo={workout.id} loaded={workout.numberOfComments} type="dailyWorkout" />
      )}
      <MoreButton onPress={props.onMenu} />
    </>
  );

  if (!isEditing) {
    return (
      <Header
        {...buildHeaderProps({
          disabled: isLoading,
          headerLeft: <CloseButton onPress={props.onClose} />,
          headerTitle: getWorkoutTitle(workout?.date),
          headerTitleReplaceable: false,
          headerRight: items,
        })}
      />
    );
  }
  const isSkippable = workout?.type === WorkoutType.WorkoutInterval && isPlanned && !isBeingSaved(`rpe_${workout.id}`);
  return (
    <Header
      {...buildHeaderProps({
        disabled: isLoading,
        hideCenter: true,
        headerLeft: (
          <NavbarText
            // "Skip" saves the workout as completed. Disable it while loading. Otherwise a second press on the button
            // that was at this place before could press "Skip" by accident.
            disableInteraction={isSkippable && isLoading}
            onPress={isSkippable ? props.onSkip : props.onClose}
            testID={NAV_BAR.CANCEL}
            text={isSkippable ? skip : cancel}
          />
        ),
        headerRight: (
          <Animated.View entering={FadeInRight} style={styles.items}>
            <TimerControl onStart={props.onStartTimer} onStop={props.onStopTimer} />
            {items}
            <PrimaryText
              // Without this key, "Done" and "Save" would be the same button. A second press on "Done", which closes
              // the keyboard, could then already press "Save".
              key={String(isKeyboardUp)}
              onPress={isKeyboardUp ? Keyboard.dismiss : props.onSave}
              testID={NAV_BAR.SAVE}
              text={isKeyboardUp ? done : save}
            />
          </Animated.View>
        ),
      })}
    />
  );
};

const styles = StyleSheet.create({
  /**
   * The header has no right padding if it contains a "more" button. Add the padding here, because another button comes last.
   */
  items: { flexDirection: 'row', alignItems: 'center', paddingRight: 8 },
});

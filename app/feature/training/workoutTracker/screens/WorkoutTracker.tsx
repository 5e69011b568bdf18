import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { isBeingSaved } from '@/common/workflow/saving';
import { getWorkoutTitle } from '@/common/workouts/dailyWorkouts';
import { STOPWATCH } from '@/common/workouts/restTimer';
import { type DailyWorkout, WorkoutType, workoutStatus } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION, EVENT_FROM } from '@/core/usage/types';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { deleteCommentsToBeSent } from '@/feature/community/comments/actions';
import { removeClientContext } from '@/feature/people/clients/actions/session';
import { openExerciseDetails } from '@/feature/training/exerciseDetails/actions';
import { workoutBuilderLocalClear } from '@/feature/training/workoutBuilder/actions';
import { VideoWorkoutPreview } from '@/feature/training/workoutDef/components/VideoWorkoutPreview';
import { WorkoutPreview } from '@/feature/training/workoutDef/components/WorkoutPreview';
import { WorkoutTypeView } from '@/feature/training/workoutDef/components/WorkoutTypeView';
import {
  deleteDailyWorkoutCalendar,
  discardDailyWorkoutFromWOD,
  getDailyWorkout,
  removePastStats,
  updateFromBuilderAction,
} from '@/feature/training/workoutTracker/actions';
import { ExerciseList } from '@/feature/training/workoutTracker/components/edit/ExerciseList';
import { StartButton } from '@/feature/training/workoutTracker/components/tracker/StartButton';
import { TimerBar } from '@/feature/training/workoutTracker/components/tracker/TimerBar';
import { TrackerHeader } from '@/feature/training/workoutTracker/components/tracker/TrackerHeader';
import { useRestTimer } from '@/feature/training/workoutTracker/components/tracker/useRestTimer';
import { useTrackerMenu } from '@/feature/training/workoutTracker/components/tracker/useTrackerMenu';
import { useTracking } from '@/feature/training/workoutTracker/components/tracker/useTracking';
import { WorkoutNullScreen } from '@/feature/training/workoutTracker/components/tracker/WorkoutNullScreen';
import { selectWorkout } from '@/feature/training/workoutTracker/selectors';
import { Hideable } from '@/platform/hideable/Hideable';
import { keepAwake } from '@/platform/keepAwake/keepAwake';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';
import { saveUsedTime } from '@/ui/timer/actions';
import { timerWrap } from '@/ui/timer/timerWrap';

/**
 * Applies the changes that the user has made in the workout builder, and then removes them from the builder's state.
 */
const useBuilderChanges = (workoutId: number, isEditing: boolean) => {
  const dispatch = useDispatch();
  const built = useAppSelector(({ workoutBuilder }) => workoutBuilder.localState);
  useEffect(() => {
    if (built.id !== workoutId) return;
    if (isEditing) dispatch(updateFromBuilderAction({ ...built, id: workoutId }));
    dispatch(workoutBuilderLocalClear());
  }, [dispatch, workoutId, isEditing, built]);
};

/** A daily workout. It is first shown as a preview. The user can then do it or enter its results. */
function Tracker({ route: { params } }: ScreenProps<'WorkoutTracker'>) {
  const { autoStartWorkout = false, discardSchedule = false, qlUsageInfo } = params;
  const workoutId = Number(params.workoutId);
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { data, edit, error, progress: isLoading } = useAppSelector((state) => selectWorkout(state, workoutId));
  const preview: DailyWorkout | undefined = data?.[0];
  const isEditing = edit !== undefined;
  const workout = edit?.[0] ?? preview;
  const messageID = workout?.messageID ?? params.messageID;

  const isTrainer = useAppSelector((state) => User.isTrainer(state));
  const ownID = useAppSelector((state) => User.id(state, true));
  const userAge = useAppSelector(User.age);
  const mediaSexPreference = useAppSelector(User.mediaSexPreference);
  const isZarvo = useAppSelector((state) => Group.zarvo(User.groupSettings(state)));
  const [isMoving, setMoving] = useState(false);

  const timer = useRestTimer(workoutId);
  const tracking = useTracking({
    workoutId,
    workout,
    isEditing,
    messageID,
    qlUsageInfo,
    stopTimer: timer.stop,
  });
  const menu = useTrackerMenu({
    workoutId,
    workout,
    isEditing,
    qlUsageInfo,
    onEnterStats: tracking.enterStats,
    onMove: () => setMoving(true),
  });
  useEffect(keepAwake, []);
  useBuilderChanges(workoutId, isEditing);

  const reload = () => dispatch(getDailyWorkout(workoutId, params.messageID));
  const open = useEffectEvent(() => {
    // Load the workout if it is missing. After a restart, it may no longer be stored on the device.
    if (!preview && !isLoading) reload();
    if (!isEditing)
      dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_PREVIEW_OPEN, { type: preview?.type, ...qlUsageInfo }));
  });
  useEffect(() => open(), []);

  const isReadyToStart = autoStartWorkout && preview?.status === workoutStatus.scheduled;
  const startAtOnce = useEffectEvent(() => {
    // Reset the parameter. Otherwise, if the user discards the workout, it would start again when the system restores
    // the screen.
    navigation.setParams({ autoStartWorkout: false } satisfies Partial<typeof params>);
    // Don't start the workout if it is already running. This is so after a restart of the app, or if a screen in front
    // of the tracker shows it.
    if (!isEditing && navigation.isFocused()) tracking.start();
  });
  useEffect(() => {
    if (isReadyToStart) startAtOnce();
  }, [isReadyToStart]);

  const isPlanned = workout?.status === workoutStatus.scheduled;
  const leaveMessage = () =>
    messageID && isPlanned && dispatch(discardDailyWorkoutFromWOD(workoutId, messageID, workoutStatus.scheduled));
  const leave = () => {
    dispatch(removeClientContext());
    dispatch(removePastStats(workoutId));
    dispatch(navigateBack());
  };
  const close = () => {
    // While a save is pending, leave the screen without a question. The user's input stays stored until the server has
    // confirmed.
    if (isLoading && (isEditing || isBeingSaved(`rpe_${workoutId}`))) return leave();
    if (isEditing) {
      Keyboard.dismiss();
      showDiscardAlert(() => {
        tracking.leave();
        dispatch(deleteCommentsToBeSent(workoutId));
        leaveMessage();
      });
      return;
    }
    if (leaveMessage()) return;
    leave();
    if (discardSchedule && isPlanned) dispatch(deleteDailyWorkoutCalendar(workoutId));
  };
  const handleBack = () => {
    if (isMoving) setMoving(false);
    else close();
    return true;
  };

  const startGeneralTimer = (time: number) => {
    timer.start(time);
    const option = time === STOPWATCH ? EVENT_FROM.STOPWATCH : `${time}s`;
    dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_TRACKER_GENERAL_TIMER_START, { option }));
    if (time > 0) dispatch(saveUsedTime({ time, userId: ownID }));
  };
  const stopGeneralTimer = () => {
    timer.stop();
    dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_TRACKER_GENERAL_TIMER_STOP));
  };
  const toggleRest = (seconds: number) => {
    Keyboard.dismiss();
    if (!timer.isStopped()) {
      timer.stop();
      dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_TRACKER_INLINE_TIMER_STOP));
      return;
    }
    timer.start(seconds);
    dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_TRACKER_INLINE_TIMER_START, { option: `${seconds}s` }));
  };
  const save = () => tracking.save({ isPlanChanging: menu.isPlanChanging });
  const openDetails = useCallback((id: number) => dispatch(openExerciseDetails(id)), [dispatch]);

  const drawWorkout = () => {
    if (isEditing) {
      return (
        <ExerciseList
          durationModule={tracking.clock}
          messageId={messageID}
          onInsertExercise={menu.insertExercise}
          onSave={save}
          onSubstitute={menu.openExerciseMenu}
          onTimerPress={toggleRest}
          trackMode={tracking.trackMode}
          watchConnected={tracking.watchConnected}
          workoutId={workoutId}
        />
      );
    }
    if (!preview) return null;
    if (preview.type === WorkoutType.WorkoutVideo) {
      return (
        <VideoWorkoutPreview workout={preview}>
          <WorkoutTypeView
            onPress={tracking.complete}
            text={isPlanned ? strings.trackerStrings.markAsComplete : ''}
            type={preview.type}
          />
        </VideoWorkoutPreview>
      );
    }
    return (
      <WorkoutPreview
        isZarvo={isZarvo}
        mediaSexPreference={mediaSexPreference}
        onCompleteClicked={tracking.complete}
        onOpenDetails={openDetails}
        userAge={userAge}
        workout={preview}
      />
    );
  };

  if (error && !isLoading && !isEditing) {
    return (
      <View style={styles.screen}>
        <BackHardwareHandler onBack={handleBack} />
        <WorkoutNullScreen error={error} onClose={close} onRetry={reload} title={getWorkoutTitle(preview?.date)} />
      </View>
    );
  }
  return (
    <FeatureFlagAccessibility>
      <Hideable isHidden={isMoving} style={styles.screen}>
        <BackHardwareHandler onBack={handleBack} />
        {isEditing && <HideTalkingHead />}
        <TimerBar onSwipeAway={timer.stop}>
          <TrackerHeader
            isEditing={isEditing}
            isLoading={isLoading}
            onClose={close}
            onMenu={menu.openMenu}
            onSave={save}
            onSkip={tracking.skip}
            onStartTimer={startGeneralTimer}
            onStopTimer={stopGeneralTimer}
            workout={workout}
          />
        </TimerBar>
        <Card>
          {drawWorkout()}
          {preview && !isEditing && (
            <StartButton
              isTrainer={isTrainer}
              onPreview={tracking.playVideo}
              onStart={tracking.start}
              workout={preview}
            />
          )}
          <FullScreenLoader inProgress={isLoading} />
        </Card>
      </Hideable>
      <CalendarPicker
        itemToMove={{ date: workout?.date ?? '', id: workoutId, type: 'workout' }}
        onRequestClose={() => setMoving(false)}
        // Keep the workout after a move to another day. Otherwise, if it was added only to start it now, it would be
        // deleted when the user leaves it.
        saveMove={() => navigation.setParams({ discardSchedule: false } satisfies Partial<typeof params>)}
        visible={isMoving}
      />
    </FeatureFlagAccessibility>
  );
}

/** The tracker with its own rest timer. The timer continues after a kill of the app and while another workout is open. */
export const WorkoutTrackerWrapper = timerWrap(Tracker, ({ route }) => `workoutTimer_${route.params.workoutId}`);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });

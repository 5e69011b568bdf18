import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useIsFocused } from '@/common/navigation/navigationService';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { getHKWorkoutActivityType } from '@/common/watch/healthActivityTypes';
import { useWatch } from '@/common/watch/useWatch';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { whenClosed } from '@/common/workflow/whenClosed';
import { getActivityIcon } from '@/common/workouts/cardioImages';
import { getTargetDetailData } from '@/common/workouts/cardioTargets';
import type { DurationSnapshot } from '@/common/workouts/durationModule';
import { workoutStatus } from '@/common/workouts/types';
import { workoutClock } from '@/common/workouts/workoutClock';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { storeWorkoutToHK } from '@/feature/progress/healthSync/actions';
import { cardioTrackerEnded, closeCardioFromWatch } from '@/feature/training/cardio/actions';
import { Info } from '@/feature/training/cardio/components/info/Info';
import { OverlayWithCountDown } from '@/feature/training/cardio/components/timer/OverlayWithCountDown';
import { OverlayWithResume } from '@/feature/training/cardio/components/timer/OverlayWithResume';
import { TimerTrackerPanel } from '@/feature/training/cardio/components/timer/TimerTrackerPanel';
import { cardioEntries } from '@/feature/training/cardio/selectors';
import { toSeconds } from '@/feature/training/cardio/toSeconds';
import { STOPWATCH } from '@/feature/training/cardio/types';
import { alert } from '@/platform/alert/alert';
import { keepAwake } from '@/platform/keepAwake/keepAwake';
import { showProgressAlert } from '@/ui/dialogs/alertDialogs';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useEntry } from '@/ui/loading/useEntry';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { ScrollView } from '@/ui/screen/ScrollView';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { TimerContext } from '@/ui/timer/TimerContext';
import { timerWrap } from '@/ui/timer/timerWrap';
import { TimerState } from '@/ui/timer/types';

type Held = {
  duration?: DurationSnapshot;
  /** True while the activity is paused by the user. */
  showOverlayWithResume: boolean;
  /** True while the app asks the user whether to discard the activity. */
  showStopActionSheet: boolean;
  /** True if a watch records the activity too. The watch then also saves it in the health store. */
  isWatched?: boolean;
};
const nothing: Held = { showOverlayWithResume: false, showStopActionSheet: false };

const { cancel, discard, discardText, endWorkout, stopwatchTitle } = strings.cardio;

function Stopwatch({ route: { params } }: ScreenProps<'CardioTimerTracker'>) {
  const { id } = params;
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  const { entry } = useEntry(cardioEntries, params);
  const isClient = useAppSelector(User.isClient);
  const userAge = useAppSelector(User.age);
  const sex = useAppSelector(User.mediaSexPreference);
  const { unitDistance } = useAppSelector(Units.units);
  const navigation = useContext(NavigationContext);
  const isFocused = useIsFocused();

  const [held, hold, entries, readHeld] = useWorkflow(STOPWATCH, id, nothing);
  const { isWatched = false } = held;
  const { getValue } = useContext(TimerContext);
  const { timer } = getValue();
  const [clock] = useState(() =>
    workoutClock({
      onChange: (duration) => hold({ duration }),
      stored: held.duration,
      isPaused: getValue().state.state === TimerState.PAUSED,
    }),
  );
  // Start with the countdown if no time is stored for this activity. If a stopwatch is already running, it belongs to
  // another activity.
  const [isCountingDown, setCountingDown] = useState(
    () => !held.duration || getValue().state.state === TimerState.STOPPED,
  );

  const getSeconds = () => toSeconds(getValue().state.elapsedTime);

  const start = async () => {
    setCountingDown(false);
    timer.startTimer();
    // The activity may be missing, for example because its reload has failed. Measure the time anyway.
    const isWatched = await clock.start(
      entry && {
        id: entry.id,
        activityTitle: entry.name,
        hkWorkoutType: getHKWorkoutActivityType(entry.exerciseID),
        type: 'cardio',
        timeTarget: entry.targetDetail?.time,
      },
    );
    // Stop here if no watch records the activity, or if the user left the stopwatch before the watch responded.
    if (!isWatched || !readHeld()) return;
    clock.moveTo(getSeconds());
    hold({ isWatched });
  };

  // Ask before the screen closes, because the time would be lost. This can also happen while another screen covers this one.
  const isTimed = () => !isCountingDown && getValue().state.state !== TimerState.STOPPED;
  useUnsaved(isTimed, { entries, ask: showProgressAlert });

  const pauseTimers = () => {
    clock.pause(getSeconds());
    timer.pause();
  };
  const resumeTimers = () => {
    clock.resume(getSeconds());
    timer.resume();
  };
  const handlePause = () => {
    pauseTimers();
    hold({ showOverlayWithResume: true });
  };
  const handleResume = () => {
    hold({ showOverlayWithResume: false, showStopActionSheet: false });
    resumeTimers();
  };

  const end = () => {
    clock.stop();
    clock.finishOnWatch(getSeconds());
    if (isClient && !isWatched && entry) {
      dispatch(storeWorkoutToHK(clock.forHealthStore(entry.name, getHKWorkoutActivityType(entry.exerciseID))));
    }
    const { healthkitData, ...durationData } = clock.data();
    dispatch(cardioTrackerEnded(id, durationData));
    timer.stop();
  };
  const discardActivity = () => {
    clock.discardOnWatch(id, getSeconds());
    timer.stop();
    dispatch(navigateBack());
  };
  const askToDiscard = () => {
    hold({ showStopActionSheet: true });
    alert.show({
      title: discardText,
      message: '',
      buttons: [
        { text: cancel, style: 'cancel', onPress: handleResume },
        { text: discard, style: 'destructive', onPress: discardActivity },
      ],
      cancelable: false,
    });
  };
  /**
   * Called when the menu was closed without a choice. If a notification has closed it, the stopwatch stays paused while the user
   * is on the other screen.
   */
  const leaveMenu = () => {
    if (navigation?.isFocused() === false) hold({ showOverlayWithResume: true });
    else handleResume();
  };
  const onStop = () => {
    pauseTimers();
    const options = [endWorkout, discard, cancel];
    const steps = [end, askToDiscard, handleResume];
    showActionSheet({ options, destructiveButtonIndex: 1, cancelButtonIndex: 2 }, (index) => steps[index](), leaveMenu);
  };
  const closeFromWatch = () => {
    timer.stop();
    AppleWatchModule.setWatchStats(id);
    dispatch(closeCardioFromWatch());
  };
  useWatch({
    id,
    isEnabled: isClient,
    isRunning: !isCountingDown,
    onDiscard: closeFromWatch,
    onFinish: closeFromWatch,
  });

  const open = useEffectEvent(() => {
    if (isCountingDown) timer.stop();
    // The stopwatch was paused only while the app asked the user a question. The restart of the app has closed this
    // question, so continue the stopwatch.
    else if (getValue().state.state === TimerState.PAUSED && !held.showOverlayWithResume && !held.showStopActionSheet) {
      resumeTimers();
    }
  });
  useEffect(() => {
    open();
    return whenClosed(() => timer.dispose(STOPWATCH));
  }, [timer]);
  useEffect(() => keepAwake(), []);

  const isPlanned = entry?.status !== workoutStatus.tracked;
  const target =
    entry?.targetDetail && isPlanned
      ? getTargetDetailData({ stats: entry.targetDetail, unitDistance, exerciseID: entry.exerciseID, userAge })
      : undefined;
  return (
    <View style={styles.screen}>
      <BackHardwareHandler onBack={() => true} />
      <Header {...buildHeaderProps({ headerTitle: params.title || stopwatchTitle })} />
      {isCountingDown ? (
        <OverlayWithCountDown
          animationType="fade"
          containerStyles={styles.countDown}
          handleCloseOverlay={start}
          sex={sex}
        />
      ) : (
        <>
          <ScrollView contentContainerStyle={styles.content}>
            <Info
              exerciseImage={entry && getActivityIcon(entry.exerciseID)}
              targetDetail={target}
              timerMode
              title={entry?.name ?? stopwatchTitle}
            />
          </ScrollView>
          <TimerTrackerPanel
            appleWatchConnected={isWatched}
            id={id}
            onPause={handlePause}
            onResume={handleResume}
            onStop={onStop}
            targetTime={isPlanned ? entry?.targetDetail?.time : undefined}
          />
          {/* The overlay is a window. It would cover a message that the user opens during the pause. */}
          {held.showOverlayWithResume && isFocused && (
            <OverlayWithResume
              animationType="fade"
              containerStyles={styles.paused}
              handleHideResumeOverlay={handleResume}
            />
          )}
        </>
      )}
    </View>
  );
}

/** The stopwatch for an activity. Its time continues while the phone sleeps or the app is closed. */
export const CardioTimerTracker = timerWrap(Stopwatch, STOPWATCH);

const { white, workoutTimerBackground } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { flexGrow: 1, justifyContent: 'center', paddingVertical: 24 },
  countDown: { backgroundColor: workoutTimerBackground },
  paused: { backgroundColor: workoutTimerBackground, opacity: 0.9 },
});

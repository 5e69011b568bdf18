import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenParams, ScreenProps } from '@/common/navigation/types';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import type { DailyWorkout } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ControlsBar } from '@/feature/training/intervalWorkout/components/ControlsBar';
import { CARD_HEADER_HEIGHT, ExerciseCard } from '@/feature/training/intervalWorkout/components/ExerciseCard';
import { FinishPanel } from '@/feature/training/intervalWorkout/components/FinishPanel';
import { IntervalCarousel } from '@/feature/training/intervalWorkout/components/IntervalCarousel';
import { IntervalTimerPanel } from '@/feature/training/intervalWorkout/components/IntervalTimerPanel';
import { PausedLayer } from '@/feature/training/intervalWorkout/components/PausedLayer';
import { WelcomeOverlayCountDown } from '@/feature/training/intervalWorkout/components/WelcomeOverlayCountDown';
import { getCompleted, getTotal, isLastItem } from '@/feature/training/intervalWorkout/run/runItems';
import { useIntervalRun } from '@/feature/training/intervalWorkout/useIntervalRun';
import { useStopMenu } from '@/feature/training/intervalWorkout/useStopMenu';
import { getDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { WorkoutNullScreen } from '@/feature/training/workoutTracker/components/tracker/WorkoutNullScreen';
import { selectWorkout } from '@/feature/training/workoutTracker/selectors';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { TransparentStatusBar } from '@/ui/navbar/TransparentStatusBar';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const Runner = ({ workout, params }: { workout: DailyWorkout; params: ScreenParams['WorkoutInterval'] }) => {
  const { run, state, isWatched, finish, discard } = useIntervalRun(workout, params);
  const { timerStatus, currentIndex, elapsedTime, intervalProgress, ended } = state;
  const [isLocked, setLocked] = useState(false);
  const onStop = useStopMenu(run, discard);
  const { allowTotalRedesign } = useFeatureFlags();
  const isRunning = timerStatus === 'inProgress';
  const total = getTotal(run.items);

  if (timerStatus === 'prepare') {
    return (
      <WelcomeOverlayCountDown
        animationType="fade"
        containerStyles={styles.countDown}
        duration={3}
        exerciseName={run.items[currentIndex].def?.name}
        handleCloseOverlay={() => run.start()}
        startText={strings.workoutInterval.getReady}
      />
    );
  }
  return (
    <>
      <View style={styles.cards}>
        <IntervalCarousel
          currentIndex={currentIndex}
          data={run.items}
          keyExtractor={({ key }) => key}
          onSnapToItem={run.afterSnapToItem}
          renderItem={({ item, index }) => {
            const isCurrent = index === currentIndex;
            return (
              <ExerciseCard
                isLocked={isLocked}
                isRunning={isCurrent && isRunning}
                item={item}
                next={run.items[index + 1]}
                onFullVideo={run.pause}
                time={isCurrent ? elapsedTime : (item.def?.intervalTime ?? 0)}
              />
            );
          }}
        />
        <PausedLayer onResume={run.resume} visible={timerStatus === 'paused' && !ended} />
        {!ended && (
          <View style={[styles.controls, allowTotalRedesign && { top: CARD_HEADER_HEIGHT + 12 }]}>
            <ControlsBar disabled={isLocked} />
          </View>
        )}
      </View>
      {ended ? (
        <FinishPanel isComplete={timerStatus === 'completed'} onChoose={finish} />
      ) : (
        <IntervalTimerPanel
          appleWatchConnected={isWatched}
          completed={getCompleted(run.items, intervalProgress)}
          disabled={timerStatus === 'completed'}
          id={workout.id}
          intervalProgress={intervalProgress}
          isPaused={timerStatus === 'paused'}
          isScreenLocked={isLocked}
          onLock={() => setLocked(true)}
          onNext={run.onNext}
          onPause={run.pause}
          onPrev={run.onPrev}
          onResume={run.resume}
          onStop={onStop}
          onUnlock={() => setLocked(false)}
          preventNext={isLastItem(run.items, currentIndex)}
          preventPrev={currentIndex === 0}
          remaining={total - intervalProgress}
          total={total}
        />
      )}
    </>
  );
};

/** Guides the user through an interval workout with a timer. */
export function WorkoutInterval({ route: { params } }: ScreenProps<'WorkoutInterval'>) {
  const { id, messageID = null } = params;
  const dispatch = useDispatch();
  const { top } = useSafeAreaInsets();
  const { allowTotalRedesign } = useFeatureFlags();
  const { data, error, progress } = useAppSelector((state) => selectWorkout(state, id));
  const workout = data?.[0];
  const isMissing = !workout;
  const load = () => dispatch(getDailyWorkout(id, messageID));
  const loadMissing = useEffectEvent(() => isMissing && load());
  useEffect(() => void loadMissing(), []);
  return (
    <FeatureFlagAccessibility>
      <View style={[styles.screen, allowTotalRedesign && styles.redesigned, { paddingTop: top }]}>
        <TransparentStatusBar barStyle={allowTotalRedesign ? 'light-content' : 'dark-content'} translucent />
        <BackHardwareHandler onBack={() => !isMissing} />
        {workout && <Runner params={params} workout={workout} />}
        {isMissing && error && !progress && (
          <WorkoutNullScreen error={error} onClose={() => dispatch(navigateBack())} onRetry={load} />
        )}
        <FullScreenLoader inProgress={progress} overlayColor="rgba(100, 100, 100, 0.25)" />
      </View>
    </FeatureFlagAccessibility>
  );
}

const { white, workoutTimerBackground } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  redesigned: { backgroundColor: colors.black },
  countDown: { backgroundColor: workoutTimerBackground },
  cards: { flex: 1 },
  controls: { position: 'absolute', top: 12, left: 12, zIndex: 300 },
});

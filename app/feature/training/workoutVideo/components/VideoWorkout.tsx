/*
 * Runs one workout around its streamed video and swaps to an end screen once `run.hasEnded` is
 * set. `useVideoRun` owns the state: the player reports starts, pauses, skips, positions and
 * streamed seconds through callbacks, and the hook stores them in `run`. Closing the player or
 * pressing back goes through `leave`, which asks first if the workout has started. Reaching the
 * end, or choosing to save in the sheet, calls `end`, which also sends the first save.
 */
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { colorTable } from '@/common/theme/colorTable';
import type { DailyWorkout } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { LiveFeedBar } from '@/feature/training/liveFeed/components/LiveFeedBar';
import { AppleWatchStatsColumn } from '@/feature/training/watchStats/components/AppleWatchStatsColumn';
import { selectWorkout } from '@/feature/training/workoutTracker/selectors';
import { EndWorkout, useColorOnAccent } from '@/feature/training/workoutVideo/components/EndWorkout';
import { StreamedVideo } from '@/feature/training/workoutVideo/components/StreamedVideo';
import { useVideoRun } from '@/feature/training/workoutVideo/useVideoRun';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { discardWorkout, saveWorkout } = strings.videoWorkout;
/** In seconds. The position in the video is stored at this interval. */
const KEEPING = 5;

/** A video workout. It is saved at the end of the video. */
export const VideoWorkout = ({ workout, messageID }: { workout: DailyWorkout; messageID?: number | null }) => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const isSaving = useAppSelector((state) => selectWorkout(state, workout.id).progress);
  // `run` changes while the video plays, whereas `atFirst` is the state as it was at mount. The
  // player takes its starting values from `atFirst`, so stored positions don't feed back into it
  // as new starting points.
  const { run, atFirst, hasStarted, player, start, pause, skip, keep, end, save, discard, hold } = useVideoRun(
    workout,
    messageID,
  );
  // Needed only on the end screen, but as a hook it has to run before the early return below, or
  // the hook order would change when the video ends.
  const colorOnAccent = useColorOnAccent();
  // Saving ends the run at `run.position`, the last position that was stored by an interval, pause
  // or skip, not one read from the player at that moment. Cancel has no action, so the run stays
  // as it is.
  const ask = buildActionSheet(
    [
      { option: saveWorkout, action: () => end(run.position) },
      { option: discardWorkout, action: discard, destructive: true },
      { option: strings.moreMenu.cancel },
    ],
    showActionSheetWithOptions,
  );
  // Before the start there are no recorded times to lose, so the screen closes at once. A restored
  // run with a stored `duration` counts as started and asks straight away.
  const leave = () => {
    if (hasStarted) ask();
    else dispatch(navigateBack());
  };
  const onBack = () => {
    leave();
    return true;
  };

  // `end` has already sent a save by now, and the button sends it again with the times of the
  // stopped clock. Hardware back is swallowed here, which leaves saving and discarding as the
  // choices.
  if (run.hasEnded) {
    return (
      <View style={styles.screen}>
        <BackHardwareHandler onBack={() => true} />
        <EndWorkout />
        <SafeAreaView edges={['bottom']} style={styles.bottom}>
          <StyledButton buttonStyle={styles.save} onPress={save} text={saveWorkout} textStyle={styles.saveText} />
          <LinkButton
            linkColors={{ textColor: colorOnAccent, pressedColor: colorOnAccent }}
            onPress={discard}
            text={discardWorkout}
          />
        </SafeAreaView>
        <FullScreenLoader inProgress={isSaving} />
      </View>
    );
  }
  // A run restored with a `duration` and position 120 opens paused at 120 seconds. `onPay` stores
  // the streamed seconds in the run, so after a restart billing goes on from that number instead
  // of from 0.
  return (
    <View style={styles.screen}>
      <BackHardwareHandler onBack={onBack} />
      <StreamedVideo
        beside={
          run.isWatched && (
            <View style={styles.watch}>
              <AppleWatchStatsColumn id={workout.id} />
            </View>
          )
        }
        isPausedAtFirst={atFirst.duration !== undefined}
        onClose={leave}
        onEnd={end}
        onInterval={keep}
        onLeave={hasStarted ? ask : undefined}
        onPause={pause}
        onSkip={skip}
        onStart={start}
        onPay={(streamed) => hold({ streamed })}
        ref={player}
        startAt={atFirst.position}
        streamed={atFirst.streamed}
        updateInterval={KEEPING - 1}
        workout={workout}
      >
        {messageID ? <LiveFeedBar isDuringVideo messageID={messageID} /> : null}
      </StreamedVideo>
    </View>
  );
};

const { dark, white } = colorTable.colors;

/**
 * On a screen 400 wide, `bottom` is 352 wide and the save button fills it; at 800 it is 752 wide
 * and the button stops at 480, centred. `watch` lies over the player and lets touches through.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  bottom: { position: 'absolute', right: 24, bottom: 0, left: 24, alignItems: 'center', gap: 20, paddingBottom: 32 },
  save: { width: '100%', maxWidth: 480, minHeight: 48, backgroundColor: white },
  saveText: { color: dark },
  watch: { position: 'absolute', top: 96, right: 12, width: 75, pointerEvents: 'none' },
});

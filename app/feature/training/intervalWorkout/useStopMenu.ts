import { strings } from '@/core/strings/strings';
import type { IntervalRun } from '@/feature/training/intervalWorkout/run/IntervalRun';
import { alert } from '@/platform/alert/alert';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';

const { cancel, discard, discardText, endWorkout } = strings.workoutInterval;

/** Asks what is to become of a run. It stands still meanwhile, and goes on if that was a mistake. */
export const useStopMenu = (run: IntervalRun, onDiscard: () => void) => {
  const showActionSheet = useActionSheet();
  return () => {
    const goOn = run.getState().timerStatus === 'inProgress' ? run.resume : undefined;
    run.pause();
    const askToDiscard = () =>
      alert.show({
        title: discardText,
        buttons: [
          { text: cancel, style: 'cancel', onPress: goOn },
          { text: discard, style: 'destructive', onPress: onDiscard },
        ],
        cancelable: false,
      });
    const actions = [() => run.endEarly(), askToDiscard, goOn];
    showActionSheet(
      { options: [endWorkout, discard, cancel], destructiveButtonIndex: 1, cancelButtonIndex: 2 },
      (index) => actions[index]?.(),
      goOn,
    );
  };
};

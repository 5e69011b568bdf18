import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';
import { strings } from '@/core/strings/strings';
import type { IntervalRun } from '@/feature/training/intervalWorkout/run/IntervalRun';
import { alert } from '@/platform/alert/alert';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';

const { cancel, discard, discardText, endWorkout } = strings.workoutInterval;

/**
 * Returns a function that opens the menu to end or discard an interval workout. The workout pauses while the menu is open, and
 * resumes if the user cancels.
 */
export const useStopMenu = (run: IntervalRun, onDiscard: () => void) => {
  const showActionSheet = useActionSheet();
  const navigation = useContext(NavigationContext);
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
      // If a notification has closed the menu, the workout stays paused while the user is on the other screen.
      () => navigation?.isFocused() !== false && goOn?.(),
    );
  };
};

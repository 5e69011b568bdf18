import { WorkoutType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import type { useWorkoutDef } from '@/feature/training/workoutDef/useWorkoutDef';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { dialogs, moreMenu } = strings;

type SaveName = (name: string, onRefused: () => void) => void;

/** Asks for a name. If the server refuses it, asks again with the same text. */
const askName = (button: string, save: SaveName, typed = '') =>
  alertPrompt.prompt(
    strings.workoutBuilder.dialog.title,
    '',
    [
      { text: dialogs.cancel, style: 'cancel' },
      {
        text: button,
        disableAble: true,
        onPress: (text) => save(text.trim(), () => askName(button, save, text)),
      },
    ],
    { defaultValue: typed },
  );

/**
 * Returns the function that opens a trainer's menu for a workout template. Video workouts can't be edited in the app, so they
 * can only be deleted.
 */
export const useWorkoutDefMenu = ({
  workout,
  planId,
  edit,
  rename,
  duplicate,
  remove,
}: ReturnType<typeof useWorkoutDef>) => {
  const isVideo = workout?.type === WorkoutType.WorkoutVideo;
  return buildActionSheet(
    [
      { option: strings.workoutDef.edit, action: edit, hide: isVideo },
      { option: moreMenu.rename, action: () => askName(dialogs.rename, rename), hide: isVideo },
      // Hide "Duplicate" if the workout wasn't opened from a plan, because the copy is added to that plan.
      {
        option: dialogs.duplicate,
        action: () => askName(dialogs.duplicate, duplicate),
        hide: isVideo || planId === null,
      },
      { option: moreMenu.delete, action: () => showDeleteAlert(remove) },
      { option: moreMenu.cancel },
    ],
    useActionSheet(),
  );
};

import { WorkoutType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import type { useWorkoutDef } from '@/feature/training/workoutDef/useWorkoutDef';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { dialogs, moreMenu } = strings;

type SaveName = (name: string, onRefused: () => void) => void;

/** Asks for a name, and again with the one that was typed when the server doesn't take it. */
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

/** What a trainer can do to a definition. Videos are made elsewhere, so only the whole workout can go. */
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
      // A copy goes into the same plan.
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

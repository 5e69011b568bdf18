import { strings } from '@/core/strings/strings';
import type { useExerciseVideo } from '@/feature/training/exerciseLibrary/edit/useExerciseVideo';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

/** Asks where the video is to come from. */
export const useVideoMenu = ({
  takeVideo,
  pickVideo,
}: Pick<ReturnType<typeof useExerciseVideo>, 'takeVideo' | 'pickVideo'>) =>
  buildActionSheet(
    [
      { option: strings.manageExercise.takeVideo, action: takeVideo },
      { option: strings.manageExercise.pickVideo, action: pickVideo },
      { option: strings.manageExercise.cancel },
    ],
    useActionSheet(),
  );

import { strings } from '@/core/strings/strings';
import type { useExerciseVideo } from '@/feature/manageExercise/edit/useExerciseVideo';
import { useActionSheet } from '@/ui/actionsheet/ActionSheetProvider';
import { buildActionSheet } from '@/ui/actionsheet/buildActionSheet';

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

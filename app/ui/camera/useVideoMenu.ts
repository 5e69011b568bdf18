import { strings } from '@/core/strings/strings';
import type { useVideoSource } from '@/ui/camera/useVideoSource';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

/** Returns a function that opens a menu: record a video or select one. */
export const useVideoMenu = ({
  takeVideo,
  pickVideo,
}: Pick<ReturnType<typeof useVideoSource>, 'takeVideo' | 'pickVideo'>) =>
  buildActionSheet(
    [
      { option: strings.manageExercise.takeVideo, action: takeVideo },
      { option: strings.manageExercise.pickVideo, action: pickVideo },
      { option: strings.manageExercise.cancel },
    ],
    useActionSheet(),
  );

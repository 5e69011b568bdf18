import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { deleteExercise, removeVideo } from '@/feature/training/exerciseLibrary/edit/actions';
import { hasVideo } from '@/feature/training/exerciseLibrary/edit/selectors';
import type { EditedExercise } from '@/feature/training/exerciseLibrary/edit/types';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

type Props = { exercise: EditedExercise & { id: number }; onReplaceVideo: () => void };

const texts = strings.manageExercise;

export const MoreMenu = ({ exercise, onReplaceVideo }: Props) => {
  const { id } = exercise;
  const dispatch = useDispatch();
  const hide = !useAppSelector((state) => hasVideo(state, exercise));
  const open = buildActionSheet(
    [
      { option: texts.replaceVideo, action: onReplaceVideo, hide },
      {
        option: texts.removeVideo,
        action: () => showDeleteAlert(() => dispatch(removeVideo(id)), texts.removeVideoTitle),
        hide,
      },
      {
        option: texts.deleteExercise,
        action: () => showDeleteAlert(() => dispatch(deleteExercise(id))),
        destructive: true,
      },
      { option: texts.cancel },
    ],
    useActionSheet(),
  );
  return <MoreButton onPress={open} />;
};

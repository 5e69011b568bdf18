import { cancelUpload } from '@/core/appEvents/actions';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';

/** Returns the actions that cancel all uploads of an exercise's videos, including failed ones. */
export const cancelUploads = ({ uploader }: RootState, id: number): Action[] =>
  getItemsByType(uploader, strings.manageExercise.videoType)
    .filter(({ exerciseId }) => exerciseId === id)
    .map((item) => cancelUpload({ id: item.id }));

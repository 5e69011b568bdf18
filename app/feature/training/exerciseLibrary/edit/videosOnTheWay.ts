import { cancelUpload } from '@/core/appEvents/actions';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';

/** Takes an exercise's videos out of the upload queue, those that have failed included. */
export const cancelUploads = ({ uploader }: RootState, id: number): Action[] =>
  getItemsByType(uploader, strings.manageExercise.videoType)
    .filter(({ exerciseId }) => exerciseId === id)
    .map((item) => cancelUpload({ id: item.id }));

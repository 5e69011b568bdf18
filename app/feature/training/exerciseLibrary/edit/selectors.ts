import { VIDEO_STATUSES } from '@/common/video/types';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';
import type { EditedExercise } from '@/feature/training/exerciseLibrary/edit/types';
import { exerciseUploading } from '@/feature/training/exerciseLibrary/selectors';

export const currentExercise = ({ manageExercise }: RootState) => manageExercise.currentExercise;
/** The one that is being made, also while another one is open over it. */
export const newExercise = ({ manageExercise: { currentExercise: current, halfMade } }: RootState) =>
  current.id === undefined ? current : (halfMade ?? current);
export const inProgressById = ({ manageExercise }: RootState, id: number) => manageExercise.inProgress[id] === true;

/** The exercise's place in the upload queue, should a video wait there for it. */
export const exerciseUpload = ({ uploader }: RootState, id: number) =>
  exerciseUploading(getItemsByType(uploader, strings.manageExercise.videoType))(id);

/** Has the server a video that it can't show yet? */
export const isVideoProcessing = ({ media, videoType }: Pick<EditedExercise, 'media' | 'videoType'>) =>
  videoType !== 'none' && media?.status !== undefined && media.status !== VIDEO_STATUSES.READY;

/** Has the exercise a video, be it one that is still on its way? */
export const hasVideo = (state: RootState, { id, media, videoType, videoUrl }: EditedExercise & { id: number }) =>
  exerciseUpload(state, id) !== undefined || (videoType !== 'none' && (media !== undefined || !!videoUrl));

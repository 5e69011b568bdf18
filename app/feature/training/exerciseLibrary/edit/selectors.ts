import { VIDEO_STATUSES } from '@/common/video/types';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';
import type { EditedExercise } from '@/feature/training/exerciseLibrary/edit/types';
import { exerciseUploading } from '@/feature/training/exerciseLibrary/selectors';

export const currentExercise = ({ manageExercise }: RootState) => manageExercise.currentExercise;
/**
 * Returns the new exercise that the user hasn't saved yet. While another exercise is open in front of it, it is stored
 * in `halfMade`.
 */
export const newExercise = ({ manageExercise: { currentExercise: current, halfMade } }: RootState) =>
  current.id === undefined ? current : (halfMade ?? current);
export const inProgressById = ({ manageExercise }: RootState, id: number) => manageExercise.inProgress[id] === true;

/** Returns the exercise's item in the upload queue, if its video is still pending. */
export const exerciseUpload = ({ uploader }: RootState, id: number) =>
  exerciseUploading(getItemsByType(uploader, strings.manageExercise.videoType))(id);

/** Tells whether the server is still processing the video. */
export const isVideoProcessing = ({ media, videoType }: Pick<EditedExercise, 'media' | 'videoType'>) =>
  videoType !== 'none' && media?.status !== undefined && media.status !== VIDEO_STATUSES.READY;

/** Tells whether the exercise has a video, including a pending upload. */
export const hasVideo = (state: RootState, { id, media, videoType, videoUrl }: EditedExercise & { id: number }) =>
  exerciseUpload(state, id) !== undefined || (videoType !== 'none' && (media !== undefined || !!videoUrl));

import { concat, defer, filter, mergeMap, type Observable, of, tap } from 'rxjs';
import type { VideoFile } from '@/common/video/types';
import { crashLogger } from '@/core/errors/crashLogger';
import { catchFailure, isConnected } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';
import { nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import type { UploadQueueItem } from '@/core/uploads/types';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import { takenFiles } from '@/platform/camera/takenFiles';

/**
 * Uploads a video from the upload queue and reports the progress to the queue. `attachTo` is the id of the record that the
 * video belongs to, and `type` tells the server what the video is for. Emits `whenSent` after the upload, when the server
 * starts to process the video.
 */
export const sendVideo$ = (
  actions: Observable<Action>,
  { id, type, fileInfo }: UploadQueueItem,
  attachTo: number,
  { uploadVideoService }: Services,
  ...whenSent: Action[]
): Observable<Action> => {
  const video = fileInfo as VideoFile;
  const { width = 0, height = 0 } = video;
  const hasFailed = uploadFailed({ id });
  const send$ = defer(() => uploadVideoService.getVideoUploadUrl$(attachTo, type)).pipe(
    mergeMap(({ uploadUrl, id: fileId }) =>
      concat(
        of(uploadProgress(0)),
        uploadVideoService.uploadVideo$(video, uploadUrl, uploadProgress).pipe(filter(uploadProgress.match)),
        of(uploadProgress(100)),
        defer(() => uploadVideoService.finishVideoUpload$(fileId, height > width)).pipe(
          tap(() => takenFiles.drop(video.uri).catch(crashLogger.recordError)),
          mergeMap(() => [nextFile({ id }), ...whenSent]),
        ),
      ),
    ),
  );
  return isConnected().pipe(
    mergeMap((connected) => (connected ? send$ : of(hasFailed))),
    catchFailure(hasFailed),
    untilCancelled<Action>(actions, { id }),
  );
};

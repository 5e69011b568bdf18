import { connect, filter, from, map, merge, mergeMap, startWith, switchMap, takeUntil, tap, throttleTime } from 'rxjs';
import { clearData } from '@/core/appEvents/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  cancelDownloadVideo,
  downloadFailed,
  downloadFinished,
  downloadMessengerVideo,
  downloadProgress,
} from '@/feature/community/messenger/actions/media';
import { savedFilePath } from '@/feature/community/messenger/epics/files/savedFilePath';
import { getAttachmentById } from '@/feature/community/messenger/selectors/messages';
import { saveToLibrary } from '@/platform/photoLibrary/saveToLibrary';

/**
 * The shortest time between two reports of the progress, in milliseconds. A fast connection would report it hundreds of times.
 */
const REPORT_EVERY = 200;

/** Saves a thread's video in the phone's photo library. */
const saveVideoEpic: Epic = (actions, { getState }, { fileService, InfoBlock }) =>
  actions.pipe(
    ofType(downloadMessengerVideo),
    exhaustRepeats(({ payload: { attachmentId } }) => {
      const path = savedFilePath(attachmentId, getAttachmentById(attachmentId)(getState())?.fileName || 'video.mp4');
      const isOver$ = actions.pipe(
        ofType(cancelDownloadVideo, clearData),
        filter(({ payload }) => !payload || payload.attachmentId === attachmentId),
      );
      return fileService.getUrl$(Number(attachmentId)).pipe(
        switchMap(({ url }) => fileService.downloadFile$(path, url, true)),
        connect((events$) =>
          merge(
            events$.pipe(
              filter((event) => 'received' in event),
              throttleTime(REPORT_EVERY),
              // Some servers don't send the total size. Then the progress stays at 0.
              map(({ received, total }) =>
                downloadProgress(
                  attachmentId,
                  total > 0 ? { progress: received / total, received, total } : { progress: 0, received },
                ),
              ),
            ),
            events$.pipe(
              filter((event) => 'respInfo' in event),
              mergeMap(() => from(saveToLibrary(path))),
              tap(() => InfoBlock.showSavedBlock()),
              map(() => downloadFinished(attachmentId)),
            ),
          ),
        ),
        startWith(downloadProgress(attachmentId, { progress: 0 })),
        answerFailure(() => {
          InfoBlock.showErrorBlock();
          return [downloadFailed(attachmentId)];
        }),
        takeUntil(isOver$),
      );
    }),
  );

const cancelEpic: Epic = (actions) =>
  actions.pipe(
    ofType(cancelDownloadVideo),
    map(({ payload: { attachmentId } }) => downloadFailed(attachmentId)),
  );

export const saveVideoEpics = combineEpics(saveVideoEpic, cancelEpic);

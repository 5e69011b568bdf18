import { EMPTY, filter, from, map, mergeMap, of, switchMap, tap } from 'rxjs';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { downloadMessengerImage } from '@/feature/community/messenger/actions/media';
import { savedFilePath } from '@/feature/community/messenger/epics/files/savedFilePath';
import { isTempAttachment } from '@/feature/community/messenger/messengerHelpers';
import { getAttachmentById } from '@/feature/community/messenger/selectors/messages';
import { files } from '@/platform/files/files';
import { saveToLibrary } from '@/platform/photoLibrary/saveToLibrary';

/** Saves a thread's photo in the phone's photo library. */
export const savePhotoEpic: Epic = (actions, { getState }, { fileService, InfoBlock }) =>
  actions.pipe(
    ofType(downloadMessengerImage),
    exhaustRepeats(({ payload: { attachmentId } }) => {
      const attachment = getAttachmentById(attachmentId)(getState());
      if (!attachment) return EMPTY;
      const { fileName = 'photo.jpg', localThumbFilePath = '' } = attachment;
      const path = savedFilePath(attachmentId, fileName);
      const fetch$ = fileService.getUrl$(Number(attachmentId)).pipe(
        filter(({ url }) => Boolean(url)),
        switchMap(({ url }) => fileService.downloadS3File$(path, url)),
        map(() => path),
      );
      const photo$ = isTempAttachment(attachment)
        ? of(localThumbFilePath)
        : from(files.exists(path)).pipe(switchMap((isKept) => (isKept ? of(path) : fetch$)));
      return photo$.pipe(
        mergeMap(saveToLibrary),
        tap(() => InfoBlock.showSavedBlock()),
        mergeMap(() => EMPTY),
        answerFailure(() => {
          InfoBlock.showErrorBlock();
          return [];
        }),
      );
    }),
  );

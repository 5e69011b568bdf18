import { map, mergeMap } from 'rxjs';
import { getUserProfiles } from '@/common/user/requests/actions';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { addFile, nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import { addProfileIcon, uploadProfileIcon } from '@/feature/profile/actions';
import { PROFILE_ICON } from '@/feature/profile/types';

const addProfileIconEpic: Epic = (actions) =>
  actions.pipe(
    ofType(addProfileIcon),
    map(({ payload }) => addFile({ ...payload, type: PROFILE_ICON })),
  );

/** The picture's new address comes with the profile. */
const uploadProfileIconEpic: Epic = (actions, _store, { fileService }) =>
  actions.pipe(
    ofType(uploadProfileIcon),
    mergeMap(({ payload: { file } }) => {
      const { uri, ...description } = file.fileInfo;
      return fileService
        .uploadFile$({ ...description, uri, attachType: PROFILE_ICON, attachTo: file.userid }, uploadProgress)
        .pipe(
          mergeMap((event) =>
            fileService.isUploadProgressAction(event)
              ? [event]
              : [nextFile({ id: file.id }), getUserProfiles([file.userid])],
          ),
          catchFailure(uploadFailed({ id: file.id })),
          untilCancelled(actions, file),
        );
    }),
  );

export const profileIconEpics = combineEpics(addProfileIconEpic, uploadProfileIconEpic);

import { map, mergeMap, type Observable } from 'rxjs';
import { downloadFileById, downloadFileByUrl, downloadImageProfile } from '@/core/files/actions';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';

/**
 * Reports to the offline queue whether a download succeeded. Only needed for downloads that an older version of the app
 * has added to the queue: this version adds none.
 */
const report = (action: Action, { networkQueueHandler }: Services, file$: Observable<{ ok: boolean }>) =>
  file$.pipe(
    catchFailure({ ok: false }),
    map(({ ok }) => networkQueueHandler(action, ok)),
  );

const downloadFileByIdEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(downloadFileById),
    mergeMap((action) => {
      const { fileService } = services;
      const { id, size } = action.payload;
      return report(
        action,
        services,
        fileService.getUrl$(id, size).pipe(mergeMap(({ url }) => fileService.getFile$(url))),
      );
    }),
  );

const downloadFileByUrlEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(downloadFileByUrl),
    mergeMap((action) => report(action, services, services.fileService.getFile$(action.payload.url))),
  );

export const downloadFileEpic = combineEpics(downloadFileByIdEpic, downloadFileByUrlEpic);

export const downloadProfileImageEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(downloadImageProfile),
    mergeMap((action) => report(action, services, services.fileService.getProfileImage$(action.payload.userid))),
  );

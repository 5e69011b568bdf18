import {
  catchError,
  concat,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  takeUntil,
  throwError,
} from 'rxjs';
import { catchFailure, getErrorResponseData, NOT_FOUND_CODE, startWithEndWith } from '@/core/requests/helpers';
import { switchPer } from '@/core/requests/switchPer';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import {
  filesAttachmentsList,
  filesTotal,
  wodAttachmentsList,
  wodTotal,
} from '@/feature/community/groups/groupSidePanelSelectors';
import {
  appendAttachments,
  attachmentsAppendProgress,
  attachmentsProgress,
  getFilesAttachments,
  getMoreFilesAttachments,
  getMoreWodAttachments,
  getWodAttachments,
  setAttachments,
} from '@/feature/community/messenger/actions/sidePanel';
import { type AttachmentPage, type AttachmentType, attachmentTypes } from '@/feature/community/messenger/types';
import { defDataRemoved, fetchDefDataSuccess } from '@/feature/training/workoutDef/actions';
import { selectWorkoutDef } from '@/feature/training/workoutDef/selectors';

const PAGE = 20;

type Kind = {
  attachmentType: AttachmentType;
  first: typeof getWodAttachments;
  next: typeof getMoreWodAttachments;
  getList: typeof wodAttachmentsList;
  getTotal: typeof wodTotal;
  /** Loads further data that the rows of a page need. */
  getDetails$: (page: AttachmentPage, state: RootState, services: Services) => Observable<Action[]>;
};

const loadPages = ({ attachmentType, first, next, getList, getTotal, getDetails$ }: Kind) => {
  const load$ = (
    request: { threadID: number; start: number; count: number },
    state: RootState,
    services: Services,
    store: (page: AttachmentPage) => Action,
  ) =>
    services.messengerService.getAttachments({ ...request, attachmentType }).pipe(
      switchMap((page) => getDetails$(page, state, services).pipe(map((details) => [store(page), ...details]))),
      mergeMap((actions) => actions),
      catchFailure(),
    );

  const firstPageEpic: Epic = (actions, { getState }, services) => {
    // All threads share one loading flag. It is only reset when the last load ends.
    let running = 0;
    const whileLoading = (page$: Observable<Action>) =>
      defer(() => {
        running += 1;
        const end$ = defer(() => of(attachmentsProgress(running > 1, attachmentType)));
        return concat(of(attachmentsProgress(true, attachmentType)), page$, end$);
      }).pipe(
        finalize(() => {
          running -= 1;
        }),
      );
    return actions.pipe(
      ofType(first),
      switchPer(
        ({ payload }) => payload.threadID,
        ({ payload: { threadID, start = 0, count = PAGE } }) =>
          whileLoading(
            load$({ threadID, start, count }, getState(), services, (page) =>
              setAttachments(threadID, page, attachmentType),
            ),
          ),
      ),
    );
  };

  const nextPageEpic: Epic = (actions, { getState }, services) =>
    actions.pipe(
      ofType(next),
      exhaustMap(({ payload: { threadID, count = PAGE } }) => {
        const start = getList(threadID)(getState()).length;
        if (start >= getTotal(threadID)(getState())) return EMPTY;
        // When the list is reloaded, the load of its next page is cancelled.
        const isReplaced$ = actions.pipe(
          ofType(first),
          filter(({ payload }) => payload.threadID === threadID),
        );
        return load$({ threadID, start, count }, getState(), services, (page) =>
          // An empty page means that the list has ended, even if the server's total is higher.
          appendAttachments(threadID, page.attachments.length ? page : { ...page, total: start }, attachmentType),
        ).pipe(
          takeUntil(isReplaced$),
          startWithEndWith(
            attachmentsAppendProgress(true, attachmentType),
            attachmentsAppendProgress(false, attachmentType),
          ),
        );
      }),
    );

  return combineEpics(firstPageEpic, nextPageEpic);
};

/** Loads the workouts that were shared in the thread. Removes deleted workouts from the store. */
const getDefinitions$: Kind['getDetails$'] = ({ attachments }, state, { User, workoutDefService }) => {
  const ids = [...new Set(attachments.flatMap(({ message }) => message.workoutInfo?.workoutID ?? []))];
  if (!ids.length) return of([]);
  return workoutDefService.get$(User.id(state, true), ids).pipe(
    map(({ data }) => data.workoutDef),
    // The server sends this error if all of these workouts were deleted.
    catchError((failure) =>
      getErrorResponseData(failure)?.code === NOT_FOUND_CODE ? of([]) : throwError(() => failure),
    ),
    map((workoutDef) => [
      // This request loads less than the workout's own screen, so keep the plan that is already stored.
      ...workoutDef.map((def) =>
        fetchDefDataSuccess({ workoutDef: [def] }, def.id, selectWorkoutDef(state, def.id)?.planId),
      ),
      ...ids.filter((id) => !workoutDef.some((def) => def.id === id)).map((id) => defDataRemoved(id)),
    ]),
  );
};

export const attachmentEpics = combineEpics(
  loadPages({
    attachmentType: attachmentTypes.workout,
    first: getWodAttachments,
    next: getMoreWodAttachments,
    getList: wodAttachmentsList,
    getTotal: wodTotal,
    getDetails$: getDefinitions$,
  }),
  loadPages({
    attachmentType: attachmentTypes.file,
    first: getFilesAttachments,
    next: getMoreFilesAttachments,
    getList: filesAttachmentsList,
    getTotal: filesTotal,
    getDetails$: () => of([]),
  }),
);

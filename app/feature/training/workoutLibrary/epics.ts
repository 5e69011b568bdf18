import { EMPTY, exhaustMap, groupBy, map, mergeMap, startWith } from 'rxjs';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { appendPage } from '@/feature/training/programs/phases/appendPage';
import { fetchLibrary, storeLibrary } from '@/feature/training/workoutLibrary/actions';

const PAGE = 20;

export const fetchLibraryEpic: Epic = (actions, { getState }, { User, workoutDefService }) =>
  actions.pipe(
    ofType(fetchLibrary),
    // One request at a time for each library.
    groupBy(({ payload }) => payload.view),
    mergeMap((ofView) =>
      ofView.pipe(
        exhaustMap(({ payload: { view, isMore } }) => {
          const { data = [], total } = getState().workoutLibrary[view];
          if (isMore && data.length >= total) return EMPTY;
          const loaded = isMore ? data : [];
          const page = { view, userID: User.id(getState(), true), start: loaded.length, count: PAGE, sort: 'name' };
          return workoutDefService.getWorkoutList$(page).pipe(
            map((answer) => {
              const { all, total } = appendPage(loaded, answer.data.workouts, answer.data.total);
              return storeLibrary(view, { data: all, total, status: configFetchStatus(Status.Success) });
            }),
            answerFailure((failure) => [
              storeLibrary(view, { status: configFetchStatus(Status.Error, getErrorResponseData(failure)?.code) }),
            ]),
            startWith(storeLibrary(view, { status: configFetchStatus(Status.Loading) })),
          );
        }),
      ),
    ),
  );

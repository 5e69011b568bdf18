import { map } from 'rxjs';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { pagesEpic } from '@/core/requests/pages';
import { fetchLibrary, storeLibrary } from '@/feature/training/workoutLibrary/actions';
import { LIBRARY_PAGE } from '@/feature/training/workoutLibrary/types';

export const fetchLibraryEpic = pagesEpic({
  first: fetchLibrary,
  next: fetchLibrary,
  isNext: ({ payload }) => payload.isMore,
  getKey: ({ payload }) => payload.view,
  getHeld: ({ workoutLibrary }, { key: view }) => {
    const { data = [], total } = workoutLibrary[view];
    return { rows: data, total };
  },
  load: ({ key: view, start }, state, { User, workoutDefService }) =>
    workoutDefService
      .getWorkoutList$({ view, userID: User.id(state, true), start, count: LIBRARY_PAGE, sort: 'name' })
      .pipe(map(({ data }) => ({ rows: data.workouts, total: data.total }))),
  store: ({ isFirst, isLoading, status, page }, { key: view, state }) => {
    if (!page) return storeLibrary(view, { status: isLoading ? configFetchStatus(Status.Loading) : status });
    const held = isFirst ? [] : (state.workoutLibrary[view].data ?? []);
    return storeLibrary(view, { data: [...held, ...page.rows], total: page.total, status });
  },
  isOwn: true,
});

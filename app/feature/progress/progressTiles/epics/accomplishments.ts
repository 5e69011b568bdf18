import { exhaustMap, map, takeUntil } from 'rxjs';
import { whileInView } from '@/common/user/whileInView';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import {
  clearAccomplishments,
  dashboardAccomplishmentsBottomInProgress,
  dashboardAccomplishmentsClear,
  dashboardAccomplishmentsInProgress,
  dashboardProgressAccomplishments,
  dashboardProgressAccomplishmentsReplace,
  getMyAccomplishments,
  getNextAccomplishments,
} from '@/feature/progress/progressTiles/actions';

const PAGE = 10;

export const accomplishmentsEpic: Epic = (actions, { getState }, { accomplishmentsService, User }) =>
  actions.pipe(
    ofType(getMyAccomplishments),
    exhaustMap(() =>
      accomplishmentsService.getAccomplishmentsList$(User.id(getState()), 0, PAGE).pipe(
        map(({ accomplishments }) => dashboardProgressAccomplishmentsReplace(accomplishments)),
        catchFailure(),
        startWithEndWith(dashboardAccomplishmentsInProgress(true), dashboardAccomplishmentsInProgress(false)),
        whileInView(actions),
      ),
    ),
  );

/** A page belongs behind those that it was asked for after: once they have been replaced, it would leave a gap. */
export const accomplishmentsNextEpic: Epic = (actions, { getState }, { accomplishmentsService, User }) =>
  actions.pipe(
    ofType(getNextAccomplishments),
    exhaustMap(() => {
      const { length } = getState().clientDashboard.accomplishments.data;
      return accomplishmentsService.getAccomplishmentsList$(User.id(getState()), length, PAGE).pipe(
        takeUntil(actions.pipe(ofType(dashboardProgressAccomplishmentsReplace, dashboardAccomplishmentsClear))),
        map(({ accomplishments }) => dashboardProgressAccomplishments(accomplishments)),
        catchFailure(),
        startWithEndWith(
          dashboardAccomplishmentsBottomInProgress(true),
          dashboardAccomplishmentsBottomInProgress(false),
        ),
        whileInView(actions),
      );
    }),
  );

export const accomplishmentsClearEpic: Epic = (actions) =>
  actions.pipe(
    ofType(clearAccomplishments),
    map(() => dashboardAccomplishmentsClear()),
  );

import { catchError, concat, map, mergeMap, type Observable, of, switchMap, toArray } from 'rxjs';
import { isFutureDate } from '@/common/dates/isFutureDate';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { unitsChanged } from '@/common/units/actions';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { endForm } from '@/common/workflow/endForm';
import { ERRORS } from '@/core/requests/errorType';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { checkConnectionBefore, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import { inPlace, isInPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { totalNumberOfComments } from '@/feature/community/comments/actions';
import { setClientContext } from '@/feature/people/clients/actions/session';
import {
  addBodyStats,
  bodyStat,
  bodyStatDeleted,
  checkDateForBodystats,
  deleteBodyStats,
  moveBodyStats,
  openBodyStats,
  saveBodyStats,
  showActivityIndicator,
  storeBodyStatError,
  updateBodyStatsByID,
} from '@/feature/progress/bodyStats/actions';
import type { BodyStatEntry } from '@/feature/progress/bodyStats/types';
import { showSummaryBodyStats } from '@/feature/progress/celebration/actions';
import type { WeightGoal } from '@/feature/progress/celebration/types';
import { fetchAllGoals } from '@/feature/progress/goals/actions';
import { reloadChangedGraph } from '@/feature/progress/graphs/actions';
import { updateBodyStatsTiles } from '@/feature/progress/progressTiles/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { addToDays } from '@/feature/schedule/calendar/addToDays';
import { readItem } from '@/feature/schedule/calendar/readItem';
import { seenOf } from '@/feature/schedule/calendar/seenOf';
import { deleteOnServer, moveOnServer } from '@/feature/schedule/calendar/serverChange';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const { BodyStats, BodyStatsInfo } = RouteNames;

const showProgress = startWithEndWith(showActivityIndicator(true), showActivityIndicator(false));
const store = (entry: BodyStatEntry): Action[] => [
  bodyStat(entry),
  totalNumberOfComments(entry.id, entry.numberOfComments),
];
/**
 * Loads an entry into the store. `held` is the entry that the store already has. If the load fails, `held` is removed, because
 * it may be outdated after a save. Only a load that was dispatched with `inPlace` keeps it.
 */
const read = (
  asked: Action,
  id: number | string,
  entry: Observable<BodyStatEntry>,
  held?: BodyStatEntry,
  progress?: typeof showActivityIndicator,
) =>
  readItem(asked, { id, type: CalendarItemType.BodyStat }, entry, {
    held,
    store,
    fail: (error) => [
      ...(held && isInPlace(asked) ? [] : [bodyStatDeleted(id)]),
      storeBodyStatError(String(id), error),
      // Reload the home's tiles, because they may still show values of the deleted entry.
      ...(error === ERRORS.ENTRY_DELETED ? [updateBodyStatsTiles()] : []),
    ],
    progress,
  });
/** Shows the summary of an achieved goal, unless the trainer has selected another client meanwhile. */
const celebrate = (userID: number, state: RootState, { User }: Services, goal?: WeightGoal) =>
  goal?.achieved && User.getClientContext(state) === userID ? [showSummaryBodyStats(goal)] : [];

export const open: Epic = (actions, _store, { QlUsage }) =>
  actions.pipe(
    ofType(openBodyStats),
    mergeMap(({ payload: { userID, route = BodyStatsInfo, transitionType, ...params } }) => {
      const transition = { type: transitionType ?? TRANSITION_TYPES.SLIDE_VERTICAL };
      // The screen of another entry may still be open behind the graph. With a key of its own, this entry gets a new screen.
      const isFromGraph = params.isNavigatedFromGraph || params.isCreatedFromGraph;
      return [
        setClientContext(userID),
        navigateTo(route, { ...params, transition }, isFromGraph ? `${route}_${params.id}` : undefined),
        inPlace(updateBodyStatsByID(params.id)),
        qlUsageThrowEvent(QlUsage.EVENT_ACTION.DIALOG_BODYSTATS_OPEN),
      ];
    }),
  );

/** Loads an entry. A newer load cancels the older one, which would otherwise hide the loading indicator too early. */
export const updateByIDEpic: Epic = (actions, { getState }, { bodyStatsService, User }) =>
  actions.pipe(
    ofType(updateBodyStatsByID),
    switchMap((asked) => {
      const { id } = asked.payload;
      const state = getState();
      const entry$ = bodyStatsService
        .getByID$(User.getClientContext(state), Number(id))
        .pipe(untilUserSwitched(actions));
      return read(asked, id, entry$, state.bodyStats.data[id], showActivityIndicator);
    }),
  );

export const addEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addBodyStats),
    mergeMap(({ payload: { dates } }): Observable<Action> => {
      const [date] = dates;
      if (dates.length === 1 && !isFutureDate(date)) return of(checkDateForBodystats(date));
      const userID = services.User.getClientContext(getState());
      return addToDays(
        {
          dates,
          userID,
          isSame: ({ type }) => type === CalendarItemType.BodyStat,
          add: (day, look) => services.bodyStatsService.add$(userID, day, look),
          open: (id, day) => openBodyStats(id, day),
        },
        getState,
        services,
      );
    }),
  );

export const checkBodyStatsByDateAndUpdateEpic: Epic = (actions, { getState }, services) => {
  const { bodyStatsService, User } = services;
  return actions.pipe(
    ofType(checkDateForBodystats),
    exhaustRepeats(
      ({ payload: { date } }) => {
        const userID = User.getClientContext(getState());
        const findOrAdd = () => {
          const whileWaiting = untilScreenLeft(services);
          const openForm = (id: number) =>
            whileWaiting(of(openBodyStats(id, date, { userID, route: BodyStats, isCreatedFromGraph: true })));
          return bodyStatsService.getByDate$(userID, date).pipe(
            mergeMap((entry): Observable<Action> => {
              if (entry) return openForm(entry.id);
              const look = { find$: () => bodyStatsService.getByDate$(userID, date).pipe(map((added) => added?.id)) };
              return bodyStatsService
                .add$(userID, date, look)
                .pipe(mergeMap((id) => concat(openForm(id), of(refreshCalendar()))));
            }),
            catchError(handleServerError(strings.dialogs.errorAdd)),
            untilUserSwitched(actions),
            showProgress,
          );
        };
        return of(date).pipe(checkConnectionBefore(findOrAdd));
      },
      () => User.getClientContext(getState()),
    ),
  );
};

export const save: Epic = (actions, { getState }, services) => {
  const { bodyStatsService, User } = services;
  return actions.pipe(
    ofType(saveBodyStats),
    exhaustRepeats((asked) => {
      const { isCreatedFromGraph, ...entry } = asked.payload;
      const userID = User.getClientContext(getState());
      const info = navigateTo(BodyStatsInfo, { id: String(entry.id), date: entry.date });
      return of(entry).pipe(
        checkConnectionBefore(() =>
          bodyStatsService.set$(userID, entry).pipe(
            mergeMap(({ goal }) =>
              read(asked, entry.id, bodyStatsService.getByID$(userID, entry.id)).pipe(
                toArray(),
                map((updates) => ({ goal, updates })),
              ),
            ),
            endForm(
              services,
              ({ goal, updates }) => [
                ...updates,
                ...celebrate(userID, getState(), services, goal),
                updateBodyStatsTiles(),
                reloadChangedGraph(),
                refreshCalendar(),
                fetchAllGoals(userID),
              ],
              { lead: () => [isCreatedFromGraph ? navigateBack() : info] },
            ),
            catchError(handleServerError(strings.bodyStats.errorUnableToSave)),
          ),
        ),
      );
    }),
  );
};

export const move: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(moveBodyStats),
    mergeMap(({ payload: { item, existingItem } }) => {
      const { bodyStatsService, User } = services;
      const { id, newDate } = item;
      const state = getState();
      const userID = User.getClientContext(state);
      const seen = seenOf(state, item, state.bodyStats.data[id]);
      const request = () => bodyStatsService.move$(userID, Number(id), newDate, seen);
      const replaced = existingItem && {
        ...existingItem,
        remove: () =>
          bodyStatsService.delete$(userID, newDate, existingItem.id, seenOf(state, existingItem, existingItem)),
      };
      const follow = (answer?: { goal?: WeightGoal }) => {
        const opened = getState().bodyStats.data[id];
        return [
          ...(existingItem
            ? [bodyStatDeleted(existingItem.id)]
            : celebrate(userID, getState(), services, answer?.goal)),
          ...(opened ? [bodyStat({ ...opened, date: newDate })] : []),
          updateBodyStatsTiles(),
          reloadChangedGraph(),
        ];
      };
      const message = strings.bodyStats.errorUnableToSave;
      return moveOnServer(item, request, { userID, message, replaced, follow }, services).pipe(showProgress);
    }),
  );

export const deleteEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteBodyStats),
    mergeMap(({ payload: { id, date, seen } }) => {
      const { bodyStatsService, User } = services;
      const state = getState();
      const userID = User.getClientContext(state);
      const item = { id, type: CalendarItemType.BodyStat };
      const { bodyMeasures } = state.bodyStats.data[id] ?? {};
      const shown = seen ?? (bodyMeasures ? { bodyMeasures } : seenOf(state, item));
      const request = () => bodyStatsService.delete$(userID, date, Number(id), shown);
      return deleteOnServer(item, request, ({ goal }) => {
        return [
          ...celebrate(userID, getState(), services, goal),
          ...closeScreenOf(id, [BodyStats, BodyStatsInfo], services),
          bodyStatDeleted(id),
          updateBodyStatsTiles(),
          reloadChangedGraph(),
        ];
      }).pipe(showProgress);
    }),
  );

export const bodyStatsRootEpic = combineEpics(
  open,
  deleteEpic,
  addEpic,
  move,
  save,
  updateByIDEpic,
  checkBodyStatsByDateAndUpdateEpic,
  reloadEpic([BodyStatsInfo, BodyStats], ({ id }) => updateBodyStatsByID(id), unitsChanged),
);

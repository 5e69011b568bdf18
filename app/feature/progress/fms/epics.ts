import { catchError, concat, mergeMap, type Observable, of, toArray } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { unitsChanged } from '@/common/units/actions';
import { userProfileUpdate } from '@/common/user/actions';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { endForm } from '@/common/workflow/endForm';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { checkConnectionBefore, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import { inPlace, isInPlace } from '@/core/requests/inPlace';
import { switchPer } from '@/core/requests/switchPer';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  addFMS,
  deleteFMS,
  fms,
  fmsFailed,
  fmsInProgress,
  fmsLoading,
  fmsRemoved,
  moveFMS,
  openFMS,
  saveFMS,
  updateFms,
  updateFmsType,
} from '@/feature/progress/fms/actions';
import type { FmsRecord } from '@/feature/progress/fms/types';
import { reloadChangedGraph } from '@/feature/progress/graphs/actions';
import { updateBodyStatsTiles } from '@/feature/progress/progressTiles/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { addToDays } from '@/feature/schedule/calendar/addToDays';
import { readItem } from '@/feature/schedule/calendar/readItem';
import { seenOf } from '@/feature/schedule/calendar/seenOf';
import { deleteOnServer, moveOnServer } from '@/feature/schedule/calendar/serverChange';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const { FMS, FMSEdit } = RouteNames;

const { errorNoConnection, errorSave } = strings.dialogs;
const errorSaveOffline = `${errorSave}. ${errorNoConnection}`;

/** Reloads the tile of the home and the open graph, which show the latest score. */
const showNewScore = () => [updateBodyStatsTiles(), reloadChangedGraph()];

/** Shows the loading indicator only on the screens of this movement screening, because the user can open others meanwhile. */
const showProgress = (id: number | string) =>
  startWithEndWith<Action>(fmsInProgress(id, true), fmsInProgress(id, false));

/**
 * Loads a movement screening into the store. `held` is the record that the store already has. If the load fails, `held` is
 * removed, because it may be outdated after a save. Only a load that was dispatched with `inPlace` keeps it.
 */
const read = (
  asked: Action,
  id: number | string,
  record$: Observable<FmsRecord>,
  held?: FmsRecord,
  progress?: (isLoading: boolean) => Action,
) =>
  readItem(asked, { id, type: CalendarItemType.Fms }, record$, {
    held,
    store: (one) => [fms(one)],
    fail: (error) => [...(held && isInPlace(asked) ? [] : [fmsRemoved(id)]), fmsFailed(id, error)],
    progress,
  });

export const open: Epic = (actions, _store, { QlUsage }) =>
  actions.pipe(
    ofType(openFMS),
    mergeMap(({ payload: { transitionType, openAsEditMode, ...params } }) => {
      const route = openAsEditMode ? FMSEdit : FMS;
      const transition = { type: transitionType ?? TRANSITION_TYPES.SLIDE_VERTICAL, disableGesture: openAsEditMode };
      return [
        // The screen of another movement screening may still be open behind the graph. With a key of its own, this one gets a
        // new screen.
        navigateTo(route, { ...params, transition }, params.isNavigatedFromGraph ? `${route}_${params.id}` : undefined),
        qlUsageThrowEvent(QlUsage.EVENT_ACTION.DIALOG_FMS_OPEN),
        inPlace(updateFms(params.id)),
      ];
    }),
  );

/** Loads a movement screening. A newer load cancels an older one of the same screening. */
export const update: Epic = (actions, { getState }, { fmsService, User }) =>
  actions.pipe(
    ofType(updateFms),
    switchPer(
      ({ payload }) => Number(payload.id),
      (asked) => {
        const { id } = asked.payload;
        const state = getState();
        const record$ = fmsService.get$(User.id(state), Number(id)).pipe(untilUserSwitched(actions));
        return read(asked, id, record$, state.fms.byId[id], (isLoading) => fmsLoading(id, isLoading));
      },
    ),
  );

export const add: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addFMS),
    mergeMap(({ payload: { dates } }) => {
      const userID = services.User.id(getState());
      return addToDays(
        {
          dates,
          userID,
          isSame: ({ type }) => type === CalendarItemType.Fms,
          add: (date, look) => services.fmsService.add$(userID, date, look),
          open: (id, date) => openFMS(id, date, { openAsEditMode: true }),
        },
        getState,
        services,
      );
    }),
  );

export const save: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(saveFMS),
    exhaustRepeats((asked) => {
      const { seen, ...record } = asked.payload;
      const { fmsService, Units } = services;
      const { unitBodystats } = Units.units(getState());
      return of(record).pipe(
        checkConnectionBefore(
          () =>
            fmsService.save$({ seen, edited: record }, unitBodystats).pipe(
              mergeMap(() => read(asked, record.id, fmsService.get$(record.userID, record.id)).pipe(toArray())),
              endForm(services, (updates) => [...updates, ...showNewScore(), refreshCalendar()]),
              catchError(handleServerError(strings.fms.errorUnableToSave)),
            ),
          errorSaveOffline,
        ),
      );
    }),
  );

export const updateType: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(updateFmsType),
    checkConnectionBefore((asked) => {
      const { id, type } = asked.payload;
      const { fmsService, Units, User, userService } = services;
      const userID = User.id(getState());
      const profile = { id: userID, settings: { fmsType: type } };
      const { unitBodystats } = Units.units(getState());
      // Only a planned record can change its type, because existing scores belong to the tests of the old type.
      const planned = { status: 'scheduled' } as const;
      const changeRecord = () =>
        fmsService
          .change$(userID, id, { type }, planned)
          .pipe(mergeMap(() => read(asked, id, fmsService.get$(userID, Number(id)))));
      return concat(
        of(userProfileUpdate(userID, profile)),
        userService
          .setProfile(profile, unitBodystats)
          .pipe(mergeMap(changeRecord), catchError(handleServerError(strings.fms.errorTypeIsNotchanged))),
      ).pipe(showProgress(id));
    }, errorSaveOffline),
  );

export const move: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(moveFMS),
    mergeMap(({ payload: { item, existingItem } }) => {
      const { fmsService, User } = services;
      const { id, newDate } = item;
      const state = getState();
      const userID = User.id(state);
      const seen = seenOf(state, item, state.fms.byId[id]);
      const request = () => fmsService.change$(userID, Number(id), { date: newDate }, seen);
      const replaced = existingItem && {
        ...existingItem,
        remove: () => fmsService.delete$(userID, existingItem.id, seenOf(state, existingItem, existingItem)),
      };
      const follow = () => {
        const held = getState().fms.byId[id];
        return [
          ...(existingItem ? [fmsRemoved(existingItem.id)] : []),
          ...(held ? [fms({ ...held, date: newDate })] : []),
          inPlace(updateFms(id)),
          ...showNewScore(),
        ];
      };
      const message = strings.fms.errorUnableToSave;
      return moveOnServer(item, request, { userID, message, replaced, follow }, services).pipe(showProgress(id));
    }),
  );

export const deleteFms: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteFMS),
    mergeMap(({ payload: { id, seen } }) => {
      const { fmsService, User } = services;
      const state = getState();
      const userID = User.id(state);
      const item = { id, type: CalendarItemType.Fms };
      const { exercises } = state.fms.byId[id] ?? {};
      const shown = seen ?? (exercises ? { exercises } : seenOf(state, item));
      return deleteOnServer(
        item,
        () => fmsService.delete$(userID, Number(id), shown),
        () => [...closeScreenOf(id, [FMS], services), fmsRemoved(id), ...showNewScore()],
      ).pipe(showProgress(id));
    }),
  );

export const fmsRootEpic = combineEpics(
  move,
  open,
  save,
  deleteFms,
  update,
  add,
  updateType,
  reloadEpic([FMS, FMSEdit], ({ id }) => updateFms(id), unitsChanged),
);

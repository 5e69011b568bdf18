import { catchError, map, mergeMap, type Observable, switchMap, takeUntil } from 'rxjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { endForm } from '@/common/workflow/endForm';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, getErrorResponseData, handleServerError, ifConnected } from '@/core/requests/helpers';
import { inPlaceOf } from '@/core/requests/inPlace';
import { listIn, readList } from '@/core/server/readList';
import type { Lookup } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  fetchWaterTrackerDay,
  openWaterIntakeScreen,
  refreshWaterTrackerDashboard,
  setWaterTrackerData,
  setWaterTrackerDay,
  setWaterTrackerLoading,
  waterTrackerAdd,
  waterTrackerUpdateDay,
} from '@/feature/nutrition/waterTracker/actions';
import { isWaterDayKnown, isWaterTotalKnown, isWaterTrackerEnabled } from '@/feature/nutrition/waterTracker/selectors';
import type { WaterDayAnswer } from '@/feature/nutrition/waterTracker/types';

const { error, errorRetrieve, errorSave } = strings.dialogs;

const openEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openWaterIntakeScreen),
    map(({ payload }) => navigateTo(RouteNames.WaterIntake, payload)),
  );

/**
 * Emits when the user changes the water intake. A pending load stops then, because its response would undo the change on
 * screen.
 */
const changed = (actions: ActionStream) => actions.pipe(ofType(waterTrackerAdd, waterTrackerUpdateDay));

const refreshEpic: Epic = (actions, { getState }, { User, waterTrackerService }) =>
  actions.pipe(
    ofType(refreshWaterTrackerDashboard),
    switchMap(() => {
      const state = getState();
      if (!isWaterTrackerEnabled(state)) return [];
      const userId = User.id(state);
      const today = getCurrentDate();
      return waterTrackerService.getWaterTrackerList$({ userId, startDate: today, endDate: today }).pipe(
        map((answer) =>
          setWaterTrackerData({
            userId,
            lastLoggedEntryAmount: answer.lastLoggedEntryAmount,
            // If today isn't in the response, there is no water for today. So sets today's total to 0, because the stored total
            // may be outdated.
            waterDays: [{ date: today, total: 0 }, ...readList(listIn(answer, 'waterDays'))],
          }),
        ),
        takeUntil(changed(actions)),
        catchFailure(),
      );
    }),
  );

/** The server may send an amount as a text. Leaves out entries without one, because the total would not be a number. */
const readEntries = (answer: WaterDayAnswer) =>
  readList(listIn(answer, 'entries'), (entry) => ({ ...entry, amount: Number(entry.amount) }), 'amount');

const storeDay = (userId: number, date: string, answer: WaterDayAnswer) => {
  const entries = readEntries(answer);
  const sum = entries.reduce((all, { amount }) => all + amount, 0);
  const { waterDayId, total = sum, lastLoggedEntryAmount } = answer;
  return setWaterTrackerDay({ userId, date, waterDayId, total, lastLoggedEntryAmount, entries });
};

const fetchDayEpic: Epic = (actions, { getState }, { NavigationService, User, waterTrackerService }) =>
  actions.pipe(
    ofType(fetchWaterTrackerDay),
    switchMap((asked) => {
      const { date } = asked.payload;
      const state = getState();
      const userId = User.id(state);
      // Whether to show a message after a failure: only on the screen of this day, and only if the day's total is unknown.
      const isAwaited = () =>
        NavigationService.selectors.currentScreenName() === RouteNames.WaterIntake &&
        !isWaterTotalKnown(userId, date)(state);
      return waterTrackerService.getWaterTrackerDay$({ userId, date }).pipe(
        map((answer): Action => storeDay(userId, date, answer)),
        takeUntil(changed(actions)),
        inPlaceOf(asked, isWaterDayKnown(userId, date)(state), {
          progress: setWaterTrackerLoading,
          fail: (failure) =>
            isAwaited() ? [showInfo(error, getErrorResponseData(failure)?.message || errorRetrieve)] : [],
        }),
      );
    }),
  );

type Saving = { userId: number; date: string; isLeaving?: boolean };

/** Sends the request, and stores the day from the response. */
const save = (request: Observable<WaterDayAnswer>, { userId, date, isLeaving }: Saving, services: Services) =>
  request.pipe(
    endForm(services, (answer) => [storeDay(userId, date, answer)], { close: isLeaving ? undefined : () => [] }),
    catchError(handleServerError(errorSave)),
    ifConnected,
  );

const addEpic: Epic = (actions, { getState }, services) => {
  const { User, waterTrackerService } = services;
  return actions.pipe(
    ofType(waterTrackerAdd),
    mergeMap(({ payload: { isLeaving, ...water } }) => {
      const { date, amount } = water;
      const userId = User.id(getState());
      // The time of an entry identifies the attempt to add it. Older versions of the app have stored the time in an object.
      const look: Lookup<WaterDayAnswer, string | { time: string }> = {
        duplicateKey: { userId, date, amount },
        mark: water.entryTime,
        find$: (mark) =>
          waterTrackerService.getWaterTrackerDay$({ userId, date }).pipe(
            map((day) => {
              const time = typeof mark === 'string' ? mark : mark.time;
              const isThere = readEntries(day).some((one) => one.entryTime === time && one.amount === amount);
              return isThere ? day : undefined;
            }),
          ),
      };
      const request = waterTrackerService.waterTrackerAdd$({ userId, ...water }, look);
      return save(request, { userId, date, isLeaving }, services);
    }),
  );
};

const updateDayEpic: Epic = (actions, { getState }, services) => {
  const { User, waterTrackerService } = services;
  return actions.pipe(
    ofType(waterTrackerUpdateDay),
    mergeMap(({ payload: { date, entries: edited, seen, isLeaving } }) => {
      const day = { userId: User.id(getState()), date };
      const request = waterTrackerService.waterTrackerUpdateDay$(day, { seen, edited });
      return save(request, { ...day, isLeaving }, services);
    }),
  );
};

export const waterTrackerEpic = combineEpics(
  openEpic,
  refreshEpic,
  fetchDayEpic,
  addEpic,
  updateDayEpic,
  reloadEpic([RouteNames.WaterIntake, RouteNames.WaterIntakeHistory], ({ date }) => fetchWaterTrackerDay({ date })),
);

import { concat, defer, filter, map, mergeMap, type Observable, of } from 'rxjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { getStartEndDateByNumberOfMonth } from '@/common/graphs/windows';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { dayChanged } from '@/common/today/actions';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { inPlace, inPlaceOf, switchLoad } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import {
  getHealthDataByGraphTypeAndEndDate,
  graphLoadFailed,
  openHealthDataGraph,
  resetGraph,
  setGraphConfig,
  setGraphIsTracked,
  setGraphProgress,
  updateGraphData,
} from '@/feature/progress/healthSync/actions';
import { addManualHealthDataEpic } from '@/feature/progress/healthSync/epics/manualEntry';
import { fetchHealthDays } from '@/feature/progress/healthSync/graphDays';
import { updateHealthDataTiles } from '@/feature/progress/progressTiles/actions';

const FIRST_DURATION = 3;
/** A date before any health data, to find out whether the user has ever recorded some. */
const LONG_AGO = '2000-01-01';

const openHealthDataGraphEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openHealthDataGraph),
    mergeMap(({ payload: type }) => {
      const window = getStartEndDateByNumberOfMonth(getCurrentDate(), FIRST_DURATION);
      return [
        // The graph may still contain the days of another type of data. So reset it first.
        resetGraph(User.getClientContext(getState()), type),
        setGraphConfig({ type, duration: FIRST_DURATION, ...window }),
        navigateTo(RouteNames.HealthDataGraph),
        inPlace(getHealthDataByGraphTypeAndEndDate(type, window.endDate)),
      ];
    }),
  );

/** Shows the days that end with `endDate` in the open graph, and loads them. A newer request cancels the older one. */
const loadGraphEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(getHealthDataByGraphTypeAndEndDate),
    // Ignore a type whose graph isn't open, because this action is also dispatched after a manual entry.
    filter(({ payload }) => payload.type === getState().selectedGraph.type),
    switchLoad(setGraphProgress, (asked) => {
      const { type, endDate } = asked.payload;
      const state = getState();
      const { addons, dataByDate, duration, since } = state.selectedGraph;
      const userID = services.User.getClientContext(state);
      const window = getStartEndDateByNumberOfMonth(endDate, duration);
      const hasDays = Object.keys(dataByDate).some((date) => date >= window.startDate && date <= window.endDate);
      // The loaded days stay visible during the load only if they cover the whole requested range. Otherwise the graph
      // would look complete although days are missing.
      const isHeld = hasDays && since !== undefined && since <= window.startDate;
      const findEarlier = () =>
        fetchHealthDays(services, userID, type, { startDate: LONG_AGO, endDate: getCurrentDate() }).pipe(
          map((days) => setGraphIsTracked(Object.keys(days).length > 0)),
        );
      const load = defer(() => fetchHealthDays(services, userID, type, window)).pipe(
        mergeMap((days): Observable<Action> => {
          const show = of(updateGraphData(days, window));
          if (Object.keys(days).length) return concat(show, of(setGraphIsTracked(true)));
          return addons.isTracked ? show : concat(show, findEarlier());
        }),
        untilUserSwitched(actions),
        inPlaceOf(asked, isHeld, { progress: setGraphProgress, fail: () => [graphLoadFailed()] }),
      );
      return concat(of(setGraphConfig({ type, duration, ...window })), load);
    }),
  );

const loadShown = (_params: unknown, { selectedGraph: { type, endDate } }: RootState) =>
  type && endDate ? getHealthDataByGraphTypeAndEndDate(type, endDate) : [];

/** The graph of health data, and manual entries. */
export const healthGraphEpics = combineEpics(
  openHealthDataGraphEpic,
  loadGraphEpic,
  addManualHealthDataEpic,
  // Reloads the open graph also when the phone or a connected app such as Fitbit has sent new data, and at midnight.
  reloadEpic([RouteNames.HealthDataGraph], loadShown, updateHealthDataTiles, dayChanged),
);

import { EMPTY, filter, forkJoin, map, merge, type Observable, of } from 'rxjs';
import { monthsAgo } from '@/common/graphs/windows';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import type { UnitsRecord } from '@/common/units/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showInfo } from '@/core/requests/actions';
import { getErrorResponseData, getReason } from '@/core/requests/helpers';
import { inPlaceOf, switchLoad } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchGoals } from '@/feature/progress/goals/actions';
import {
  getGraphData,
  openBodystatsGraphByType,
  openFmsGraphByType,
  reloadChangedGraph,
  saveGraphData,
  showActivityIndicator,
} from '@/feature/progress/graphs/actions';
import { getFmsData, getFmsDateFilters } from '@/feature/progress/graphs/fmsEntries';
import { graphKey, requestedUnitOf } from '@/feature/progress/graphs/menus';
import { joinPressures } from '@/feature/progress/graphs/points';
import { FIRST_DURATION, type GraphEntry, type GraphRequest } from '@/feature/progress/graphs/types';
import { updateBodyStatsTiles } from '@/feature/progress/progressTiles/actions';

const openGraphEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openBodystatsGraphByType, openFmsGraphByType),
    map((action) => {
      const graph = openFmsGraphByType.match(action) ? action.payload : { type: action.payload };
      return navigateTo(RouteNames.Graphs, { graph, clientID: User.getClientContext(getState()) });
    }),
  );

const loadEntries = (
  { graph, duration }: GraphRequest,
  userid: number,
  units: UnitsRecord,
  { GraphsService }: Services,
): Observable<GraphEntry[]> => {
  if (graph.tab) {
    const { tab: type } = graph;
    const { unitBodystats } = units;
    const years = getFmsDateFilters(duration).map((year) =>
      GraphsService.getFMS$({ unitBodystats, view: 'date', type, userid, ...year }),
    );
    return forkJoin(years).pipe(map((screens) => getFmsData(screens.flat(), graph)));
  }
  const span = { userid, startDate: monthsAgo(duration), endDate: monthsAgo(0), unit: requestedUnitOf(graph, units) };
  const read = (type: typeof graph.type | 'bloodPressureDiastolic') =>
    GraphsService.getBodystats$({ type, ...span }).pipe(map(({ points }) => points));
  const measure$ = read(graph.type);
  if (graph.type !== 'bloodPressureSystolic') return measure$;
  return forkJoin([measure$, read('bloodPressureDiastolic')]).pipe(
    map(([systolic, diastolic]) => joinPressures(systolic, diastolic)),
  );
};

/** Loads the entries of a graph. A newer request cancels the older one. */
export const updateGraphDataEpic: Epic = (actions, { getState }, services) => {
  const { Units, User } = services;
  const load = (asked: ReturnType<typeof getGraphData>) => {
    const { payload } = asked;
    const { graph, duration } = payload;
    const userid = User.getClientContext(getState());
    const units = Units.units(getState());
    const key = graphKey(userid, graph, units);
    const since = getState().graphs.since[key];
    const entries$: Observable<Action> = loadEntries(payload, userid, units, services).pipe(
      map((entries) => saveGraphData(key, entries, monthsAgo(duration))),
    );
    return merge(entries$, graph.type === 'bodyweight' ? of(fetchGoals(userid)) : EMPTY).pipe(
      untilUserSwitched(actions),
      inPlaceOf(asked, since <= monthsAgo(duration), {
        progress: showActivityIndicator,
        fail: (failure) => {
          const message = getErrorResponseData(failure)?.message;
          // Show a message, because a partly loaded graph would otherwise look complete. If nothing is loaded, the screen
          // itself shows the failure.
          return message || since ? [showInfo('', getReason(failure, strings.dialogs.errorRetrieve))] : [];
        },
      }),
    );
  };
  return actions.pipe(ofType(getGraphData), switchLoad(showActivityIndicator, load));
};

const reloadChangedEpic: Epic = (actions, { getState }, { NavigationService: { selectors }, User }) =>
  actions.pipe(
    ofType(reloadChangedGraph),
    filter(() => selectors.isScreenInRoutes(RouteNames.Graphs)()),
    map(() => selectors.screenParams(RouteNames.Graphs)()),
    filter(({ clientID }) => clientID === User.getClientContext(getState())),
    map(({ graph, duration = FIRST_DURATION }) => getGraphData({ graph, duration })),
  );

export const graphsRootEpic = combineEpics(
  openGraphEpic,
  updateGraphDataEpic,
  reloadChangedEpic,
  // Reload the open graph also when the home's tiles are reloaded, because a connected scale may have sent a new weight.
  reloadEpic(
    [RouteNames.Graphs],
    ({ graph, duration = FIRST_DURATION }) => getGraphData({ graph, duration }),
    updateBodyStatsTiles,
  ),
);

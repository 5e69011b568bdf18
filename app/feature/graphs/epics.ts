import { EMPTY, forkJoin, map, mergeMap, type Observable, of, switchMap } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { whileInView } from '@/common/user/whileInView';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, isConnected, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  getGraphData,
  openBodystatsGraphByType,
  openFmsGraphByType,
  saveGraphData,
  showActivityIndicator,
} from '@/feature/graphs/actions';
import { getFmsData, getFmsDateFilters } from '@/feature/graphs/fmsEntries';
import { graphKey, unitOf } from '@/feature/graphs/menus';
import type { GraphEntry } from '@/feature/graphs/types';

export const openGraphEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openBodystatsGraphByType),
    map(({ payload: type }) => navigateTo(RouteNames.Graphs, { graph: { type } })),
  );

export const openFmsGraphEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openFmsGraphByType),
    map(({ payload: graph }) => navigateTo(RouteNames.Graphs, { graph })),
  );

/** Only the graph that was asked for last is on screen. */
export const updateGraphDataEpic: Epic = (actions, { getState }, { GraphsService, Units, User }) =>
  actions.pipe(
    ofType(getGraphData),
    switchMap(({ payload: { graph, duration } }) => {
      const userid = User.getClientContext(getState());
      const units = Units.units(getState());
      const key = graphKey(userid, graph, units);
      const startDate = getAPIFormattedDate(dayjs().subtract(duration, 'month'));
      const endDate = getAPIFormattedDate();
      const load = (): Observable<GraphEntry[]> => {
        if (!graph.tab) {
          const unit = unitOf(graph, units);
          return GraphsService.getBodystats$({ type: graph.type, userid, startDate, endDate, unit });
        }
        const { tab: type } = graph;
        const { unitBodystats } = units;
        const years = getFmsDateFilters(duration).map((year) =>
          GraphsService.getFMS$({ unitBodystats, view: 'date', type, userid, ...year }),
        );
        return forkJoin(years).pipe(map((screens) => getFmsData(screens.flat(), graph)));
      };
      return isConnected().pipe(
        mergeMap((connected) => {
          if (connected) return load().pipe(map((entries) => saveGraphData(key, entries, startDate)));
          // What was loaded before can be looked at in the meantime.
          return getState().graphs.data[key] ? EMPTY : of(showInfo('', strings.dialogs.errorNoConnection));
        }),
        answerFailure((failure) => [
          showInfo('', getErrorResponseData(failure)?.message ?? strings.dialogs.errorNoConnection),
        ]),
        whileInView(actions),
        startWithEndWith(showActivityIndicator(true), showActivityIndicator(false)),
      );
    }),
  );

export const graphsRootEpic = combineEpics(openGraphEpic, openFmsGraphEpic, updateGraphDataEpic);

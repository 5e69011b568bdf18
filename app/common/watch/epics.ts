import { ignoreElements, tap } from 'rxjs';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { appRehydrateFinished, clearData } from '@/core/appEvents/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';

const loadStats: Epic = (actions) =>
  actions.pipe(ofType(appRehydrateFinished), tap(AppleWatchModule.load), ignoreElements());

const clearStats: Epic = (actions) =>
  actions.pipe(ofType(clearData), tap(AppleWatchModule.clearStats), ignoreElements());

/** What the watch has measured comes back with the app, and goes with the user. */
export const watchStatsEpics = combineEpics(loadStats, clearStats);

import { ignoreElements, Observable, tap } from 'rxjs';
import { hearPresses } from '@/common/watch/presses';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { appRehydrateFinished, clearData } from '@/core/appEvents/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';

const loadStats: Epic = (actions) =>
  actions.pipe(ofType(appRehydrateFinished), tap(AppleWatchModule.load), ignoreElements());

const clearStats: Epic = (actions) =>
  actions.pipe(ofType(clearData), tap(AppleWatchModule.clearStats), ignoreElements());

/** The user may end on the watch what the phone is just bringing back. */
const hearButtons: Epic = () => new Observable(hearPresses);

/** What the watch has measured comes back with the app, and goes with the user. */
export const watchStatsEpics = combineEpics(loadStats, clearStats, hearButtons);

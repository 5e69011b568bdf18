import { ignoreElements, Observable, tap } from 'rxjs';
import { hearPresses } from '@/common/watch/presses';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { appRehydrateFinished, clearData } from '@/core/appEvents/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';

const loadStats: Epic = (actions) =>
  actions.pipe(ofType(appRehydrateFinished), tap(AppleWatchModule.load), ignoreElements());

const clearStats: Epic = (actions) =>
  actions.pipe(ofType(clearData), tap(AppleWatchModule.clearStats), ignoreElements());

/**
 * Listens to the watch's buttons from the start of the app, because the user may press "Finish" there before the phone
 * has restored the workout.
 */
const hearButtons: Epic = () => new Observable(hearPresses);

/** Restores the measurements of the watch when the app starts, and deletes them at sign-out. */
export const watchStatsEpics = combineEpics(loadStats, clearStats, hearButtons);

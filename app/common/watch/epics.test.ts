/*
 * Drives the combined epics with a plain subject of actions, and checks through the shared
 * `AppleWatchModule` that `clearData` empties the measurements held in memory.
 */
import { Subject } from 'rxjs';
import { watchStatsEpics } from '@/common/watch/epics';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { clearData } from '@/core/appEvents/actions';

test('the measurements of the watch are deleted at sign-out', () => {
  AppleWatchModule.setWatchStats(5, { bpm: 100 });
  const actions = new Subject<object>();
  watchStatsEpics(actions as any, {} as any, {} as any).subscribe();
  actions.next(clearData());
  expect(AppleWatchModule.getWatchStats(5)).toBeUndefined();
});

import { Subject } from 'rxjs';
import { watchStatsEpics } from '@/common/watch/epics';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { clearData } from '@/core/appEvents/actions';

test('the next user of the phone finds no heart rate of the last one', () => {
  AppleWatchModule.setWatchStats(5, { bpm: 100 });
  const actions = new Subject<object>();
  watchStatsEpics(actions as any, {} as any, {} as any).subscribe();
  actions.next(clearData());
  expect(AppleWatchModule.getWatchStats(5)).toBeUndefined();
});

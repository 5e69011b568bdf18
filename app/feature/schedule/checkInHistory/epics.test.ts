import { Subject, throwError } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { fetchXolCheckInHistory, setXolCheckInHistory } from '@/feature/schedule/checkInHistory/actions';
import { checkInHistoryEpics } from '@/feature/schedule/checkInHistory/epics';
import { checkInHistoryReducer } from '@/feature/schedule/checkInHistory/reducer';
import { getHistory } from '@/feature/schedule/checkInHistory/selectors';

const [MAY, JUNE, MID_JUNE, JULY] = ['2026-05-01', '2026-06-01', '2026-06-15', '2026-07-01'].map(
  (day) => `${day} 04:00:00`,
);
const refusal = { response: { status: 403, data: { code: 403 } } };

test.each<[string, string, object, number, Status]>([
  ['stays where no answer comes', JUNE, {}, 1, Status.Success],
  ['stays for days among them', MID_JUNE, {}, 1, Status.Success],
  ['isn’t taken for all of a longer time', MAY, {}, 0, Status.Error],
  ['goes when the server refuses it', JUNE, refusal, 0, Status.Error],
])('what is known of June %s', (_, from, failure, count, status) => {
  const stream = new Subject<Action>();
  const visit = { checkinDateTimeUtc: '2026-06-20T10:00:00', location: 'Pier' };
  let checkInHistory = checkInHistoryReducer(undefined, setXolCheckInHistory({ checkins: [visit] }, JUNE));
  const getState = () => stateOf('clubClient', { checkInHistory });
  const services: any = { checkInHistoryService: { fetchCheckInHistory$: () => throwError(() => failure) } };
  checkInHistoryEpics(stream as any, { getState, dispatch: jest.fn() }, services).subscribe((action) => {
    checkInHistory = checkInHistoryReducer(checkInHistory, action);
  });
  stream.next(inPlace(fetchXolCheckInHistory(from, JULY)));
  expect([getHistory(getState(), from, JULY).length, checkInHistory.status]).toEqual([count, status]);
});

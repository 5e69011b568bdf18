import { firstValueFrom, of } from 'rxjs';
import type { SessionBalanceItem } from '@/feature/purchases/sessionCredits/types';
import { boughtWith, readBalance$ } from '@/feature/purchases/shop/balance';

type Line = Partial<SessionBalanceItem>;
const massage: Line = { eventTypeExternalID: 'MAS45', levelID: '1', availableCredits: 0, purchased: 5 };

const read = (...lines: Line[]) => {
  const service: any = {
    getSessionBalance$: () => of([{ sessions: lines.slice(0, 1) }, { sessions: lines.slice(1) }]),
  };
  return firstValueFrom(readBalance$(7, { typeID: 'MAS45', levelID: '1' }, { SessionTrackingService: service }));
};

test.each<[string, Line[], object]>([
  ['of one type, at all clubs', [massage, massage, { ...massage, eventTypeExternalID: 'PT60' }], { bought: 10 }],
  ['without the number of purchased ones', [{ ...massage, availableCredits: 3, purchased: undefined }], { bought: 3 }],
  ['that are used up', [massage], { isLeft: false }],
  ['that have expired', [{ ...massage, availableCredits: 3, isExpired: true }], { isLeft: false }],
  ['of another level', [{ ...massage, availableCredits: 3, levelID: '2' }], { isLeft: false }],
  ['if one is left', [{ ...massage, availableCredits: 1 }], { isLeft: true }],
])('counts sessions %s', async (_what, lines, expected) => {
  expect(await read(...lines)).toMatchObject(expected);
});

test('unlimited sessions count as more than any number of single sessions', async () => {
  const before = await read(massage);
  const now = await read({ ...massage, availableCredits: -1 });
  expect(now).toEqual({ bought: before.bought + boughtWith(0), isLeft: true });
});

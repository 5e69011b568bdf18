import { Subject } from 'rxjs';
import type { Action } from '@/core/store/action';
import { ActionStream } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { digitalPassWallet, setDigitalPassLoading } from '@/feature/purchases/digitalPasses/actions';
import { digitalPassEpics } from '@/feature/purchases/digitalPasses/epics';
import { wallet } from '@/platform/wallet/wallet';

jest.mock('@/platform/wallet/wallet', () => ({
  wallet: { canAddPasses: async () => true, addPass: jest.fn(async () => 'declined') },
}));

test.each([
  ['opens', 'Main/Dash', ['pass']],
  ['doesn’t open if the user has gone to another tab', 'Main/More', []],
])('a pass that arrives late %s', async (_case, placeThen, shown) => {
  const answer = new Subject<{ data: string; status: number }>();
  let place = 'Main/Dash';
  const services = servicesWith({
    NavigationService: { selectors: { placeInFront: () => place } as any },
    userService: { getDigitalPass$: () => answer },
  });
  const actions = new ActionStream();
  const seen: Action[] = [];
  digitalPassEpics(actions, {} as never, services).subscribe((action) => void seen.push(action));
  actions.next(digitalPassWallet());
  await new Promise(setImmediate);
  place = placeThen;
  answer.next({ data: 'pass', status: 200 });
  answer.complete();
  await new Promise(setImmediate);
  expect(jest.mocked(wallet.addPass).mock.calls.splice(0).flat()).toEqual(shown);
  expect(seen).toEqual([setDigitalPassLoading(true), setDigitalPassLoading(false)]);
});

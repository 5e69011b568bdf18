import { closeScreen, popToTop } from '@/common/navigation/actions';
import type { Action } from '@/core/store/action';
import { leavePaid } from '@/feature/purchases/payments/leavePaid';

test.each<[string, string[], Action[]]>([
  ['is still at the checkout is led on', ['Main', 'SelfRechargeScreen', 'SelfRechargeCheckout'], [popToTop()]],
  [
    'is in a conversation stays there, and nobody goes back to the checkout',
    ['Main', 'SelfRechargeScreen', 'SelfRechargeCheckout', 'MessengerThreadV4'],
    [closeScreen('SelfRechargeScreen'), closeScreen('SelfRechargeCheckout')],
  ],
  ['has left it stays where they are', ['Main', 'Profile'], []],
])('who has paid and %s', (_, names, expected) => {
  const state = { routes: names.map((name) => ({ name, key: name })), index: names.length - 1 };
  expect(leavePaid([popToTop()], { NavigationService: { selectors: { getSnapshot: () => state } } } as any)).toEqual(
    expected,
  );
});

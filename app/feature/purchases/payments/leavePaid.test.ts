import { closeScreen, popToTop } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import { leavePaid } from '@/feature/purchases/payments/leavePaid';

const told = showInfo('Welcome');
const [MAIN, PLANS, CHECKOUT, THREAD] = ['Main', 'ShowMembershipPlansScreen', 'SelfRechargeCheckout', 'Thread'].map(
  (name) => ({ name, key: name, params: {} }),
);
const CARD = { name: 'AddXOLPaymentMethod', key: 'Card', params: { isFromConvertProspect: true } };
const another = { ...CHECKOUT, params: {} };
const earlier = { ...CHECKOUT, key: 'earlier' };

test.each<[string, object[], object[], Action[]]>([
  ['is still at the checkout is led on', [MAIN, PLANS, CHECKOUT], [MAIN, PLANS, CHECKOUT], [popToTop()]],
  ['enters another card is led on', [MAIN, PLANS, CHECKOUT, CARD], [MAIN, PLANS, CHECKOUT, CARD], [popToTop()]],
  [
    'is in a conversation stays there and reads it, and nobody goes back to the checkout or to the plans',
    [MAIN, PLANS, CHECKOUT],
    [MAIN, PLANS, CHECKOUT, THREAD],
    [closeScreen(PLANS.key), closeScreen(CHECKOUT.key), told],
  ],
  ['has left it stays where they are', [MAIN, CHECKOUT], [MAIN], [told]],
  ['pays for something else by now isn’t disturbed', [MAIN, CHECKOUT], [MAIN, THREAD, another], [told]],
  [
    'has another payment under way leaves that one its checkout',
    [MAIN, earlier, THREAD, CHECKOUT],
    [MAIN, earlier, CHECKOUT, THREAD],
    [closeScreen(CHECKOUT.key), told],
  ],
])('who has paid and %s', (_, atThePress, byThen, expected) => {
  let routes = atThePress;
  const getSnapshot = () => ({ routes, index: routes.length - 1 });
  const services = { NavigationService: { selectors: { getSnapshot } } };
  const leave = leavePaid(services as any);
  routes = byThen;
  expect(leave([popToTop()], [told])).toEqual(expected);
});

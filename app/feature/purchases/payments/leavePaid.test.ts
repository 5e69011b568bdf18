import { closeScreen, popToTop } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import { leavePaid } from '@/feature/purchases/payments/leavePaid';

const message = showInfo('Welcome');
const [MAIN, PLANS, CHECKOUT, THREAD] = ['Main', 'ShowMembershipPlansScreen', 'SelfRechargeCheckout', 'Thread'].map(
  (name) => ({ name, key: name, params: {} }),
);
const CARD = { name: 'AddXOLPaymentMethod', key: 'Card', params: { isFromConvertProspect: true } };
const another = { ...CHECKOUT, params: {} };
const earlier = { ...CHECKOUT, key: 'earlier' };

test.each<[string, object[], object[], Action[]]>([
  ['is still at the checkout goes to the next screen', [MAIN, PLANS, CHECKOUT], [MAIN, PLANS, CHECKOUT], [popToTop()]],
  [
    'is entering another card goes to the next screen',
    [MAIN, PLANS, CHECKOUT, CARD],
    [MAIN, PLANS, CHECKOUT, CARD],
    [popToTop()],
  ],
  [
    'is in a conversation stays there and sees a message, and the payment screens below close',
    [MAIN, PLANS, CHECKOUT],
    [MAIN, PLANS, CHECKOUT, THREAD],
    [closeScreen(PLANS.key), closeScreen(CHECKOUT.key), message],
  ],
  ['has closed the checkout stays on the current screen', [MAIN, CHECKOUT], [MAIN], [message]],
  ['is at another checkout stays there', [MAIN, CHECKOUT], [MAIN, THREAD, another], [message]],
  [
    'has another pending payment keeps its checkout open',
    [MAIN, earlier, THREAD, CHECKOUT],
    [MAIN, earlier, CHECKOUT, THREAD],
    [closeScreen(CHECKOUT.key), message],
  ],
])('after a payment, a member who %s', (_, atThePress, byThen, expected) => {
  let routes = atThePress;
  const getSnapshot = () => ({ routes, index: routes.length - 1 });
  const services = { NavigationService: { selectors: { getSnapshot } } };
  const leave = leavePaid(services as any);
  routes = byThen;
  expect(leave([popToTop()], [message])).toEqual(expected);
});

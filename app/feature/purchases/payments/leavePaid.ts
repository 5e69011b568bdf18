import { closeScreen } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';

/** The screens on which members pay or cancel something, and the screens that lead only to them. */
const names: RouteName[] = [
  RouteNames.CancelMembershipScreenReimagine,
  RouteNames.CancelRecurringServiceScreen,
  RouteNames.CheckoutMembershipPlanScreen,
  RouteNames.CheckoutMembershipPlanScreenReimagine,
  RouteNames.ConvertProspectCheckoutScreen,
  RouteNames.ConvertProspectCheckoutScreenReimagine,
  RouteNames.DemographicForm,
  RouteNames.DemographicFormReimagine,
  RouteNames.DetailRecurringScreen,
  RouteNames.MakePayment,
  RouteNames.MakePaymentReimagine,
  RouteNames.PackagesCheckoutScreen,
  RouteNames.PackagesCheckoutScreenReimagine,
  RouteNames.RecurringCheckoutScreen,
  RouteNames.RecurringCheckoutScreenReimagine,
  RouteNames.SelfFreezeConfirmationScreen,
  RouteNames.SelfFreezeConfirmationScreenReimagine,
  RouteNames.SelfFreezeMembershipScreen,
  RouteNames.SelfFreezeMembershipScreenReimagine,
  RouteNames.SelfRechargeCheckout,
  RouteNames.SelfRechargeCheckoutReimagine,
  RouteNames.SelfRechargeScreen,
  RouteNames.SelfRechargeScreenReimagine,
  RouteNames.ServicePackagesCheckoutScreen,
  RouteNames.ShowMembershipPlanScreenReimagine,
  RouteNames.ShowMembershipPlansScreen,
  RouteNames.UnfreezeMembershipScreen,
  RouteNames.UnfreezeMembershipScreenReimagine,
];

export type LeavePaid = (lead: Action[], messages?: Action[]) => Action[];

/**
 * Whether the user is still at the checkout where they have paid. Only then show a short confirmation that doesn't name the
 * purchase.
 */
export const isStillThere = (leave: LeavePaid) => {
  const lead: Action[] = [];
  return leave(lead) === lead;
};

/**
 * Call this when the user presses the button to pay. Returns a function for after the payment. If the user is still at the
 * checkout, that function returns the actions in `lead`. Otherwise it returns actions that close the checkout in the background
 * and show the `messages`. A checkout that was opened since the press stays open.
 */
export const leavePaid = ({ NavigationService: { selectors } }: Pick<Services, 'NavigationService'>): LeavePaid => {
  /** Whether the screen belongs to a checkout. For guests, this includes the screen on which they enter a card. */
  const isPaidOn = ({ name, params }: { name: string; params?: { isFromConvertProspect?: boolean } }) =>
    names.some((one) => one === name) || params?.isFromConvertProspect;
  const { routes = [] } = selectors.getSnapshot() ?? {};
  const last = routes.findLastIndex(isPaidOn);
  const below = routes.findLastIndex((route, place) => place < last && !isPaidOn(route));
  const paid = routes.slice(below + 1, last + 1);
  return (lead, messages = []) => {
    const { routes: open = [], index = 0 } = selectors.getSnapshot() ?? {};
    // Compares the parameters too, because the screen may have been opened again for something else.
    const left = open.filter((route) => paid.some(({ key, params }) => key === route.key && params === route.params));
    return left.includes(open[index]) ? lead : [...left.map(({ key }) => closeScreen(key)), ...messages];
  };
};

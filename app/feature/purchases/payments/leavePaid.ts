import { closeScreen } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';

const names: RouteName[] = [
  RouteNames.CancelMembershipScreenReimagine,
  RouteNames.CancelRecurringServiceScreen,
  RouteNames.CheckoutMembershipPlanScreen,
  RouteNames.CheckoutMembershipPlanScreenReimagine,
  RouteNames.ConvertProspectCheckoutScreen,
  RouteNames.ConvertProspectCheckoutScreenReimagine,
  RouteNames.DemographicForm,
  RouteNames.DemographicFormReimagine,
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
  RouteNames.UnfreezeMembershipScreen,
  RouteNames.UnfreezeMembershipScreenReimagine,
];

/**
 * Leads on from where a member has paid, or ended something. Whoever has gone on before the answer came stays there, and what they
 * have paid on closes beneath: nobody goes back to that.
 */
export const leavePaid = (
  lead: Action[],
  { NavigationService: { selectors } }: Pick<Services, 'NavigationService'>,
): Action[] => {
  const { routes = [], index = 0 } = selectors.getSnapshot() ?? {};
  const paid = routes.filter(({ name }) => names.some((one) => one === name));
  return paid.includes(routes[index]) ? lead : paid.map(({ key }) => closeScreen(key));
};

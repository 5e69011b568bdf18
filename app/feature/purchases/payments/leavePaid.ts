import { closeScreen } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';

/** Where members pay or end something, and the screens that lead only there. */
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

export type LeavePaid = (lead: Action[], told?: Action[]) => Action[];

/** A tile doesn't say what was paid, so it is for those who are still where they have paid. */
export const isStillThere = (leave: LeavePaid) => {
  const lead: Action[] = [];
  return leave(lead) === lead;
};

/**
 * Asked at the press, it gives what leads on from where a member has paid, or ended something. Whoever has gone on before the answer
 * came stays there, and reads what they are `told`. What they have paid on closes beneath: nobody goes back to that. A checkout that was
 * opened since is another one.
 */
export const leavePaid = ({ NavigationService: { selectors } }: Pick<Services, 'NavigationService'>): LeavePaid => {
  /** Guests enter a card over the checkout, for that alone. */
  const isPaidOn = ({ name, params }: { name: string; params?: { isFromConvertProspect?: boolean } }) =>
    names.some((one) => one === name) || params?.isFromConvertProspect;
  const { routes = [] } = selectors.getSnapshot() ?? {};
  const last = routes.findLastIndex(isPaidOn);
  const below = routes.findLastIndex((route, place) => place < last && !isPaidOn(route));
  const paid = routes.slice(below + 1, last + 1);
  return (lead, told = []) => {
    const { routes: open = [], index = 0 } = selectors.getSnapshot() ?? {};
    // The same screen can be open for something else by now.
    const left = open.filter((route) => paid.some(({ key, params }) => key === route.key && params === route.params));
    return left.includes(open[index]) ? lead : [...left.map(({ key }) => closeScreen(key)), ...told];
  };
};

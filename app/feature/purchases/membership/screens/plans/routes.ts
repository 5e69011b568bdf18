import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

const plans = { screen: lazyScreen(() => import('./ShowMembershipPlansScreen'), 'ShowMembershipPlansScreen') };
const checkout = { screen: lazyScreen(() => import('./CheckoutMembershipPlanScreen'), 'CheckoutMembershipPlanScreen') };

export const routes: RouteTable = {
  ShowMembershipPlansScreen: plans,
  ShowMembershipPlanScreenReimagine: plans,
  CheckoutMembershipPlanScreen: checkout,
  CheckoutMembershipPlanScreenReimagine: checkout,
  TermsAndConditionsScreen: {
    screen: lazyScreen(() => import('./TermsAndConditionsScreen'), 'TermsAndConditionsScreen'),
    options: { title: 'Terms and conditions' },
  },
};

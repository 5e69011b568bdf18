import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

const freeze = { screen: lazyScreen(() => import('./SelfFreezeMembershipScreen'), 'SelfFreezeMembershipScreen') };
const confirmation = {
  screen: lazyScreen(() => import('./SelfFreezeConfirmationScreen'), 'SelfFreezeConfirmationScreen'),
};
const unfreeze = { screen: lazyScreen(() => import('./UnfreezeMembershipScreen'), 'UnfreezeMembershipScreen') };
const cancel = { screen: lazyScreen(() => import('./CancelMembershipScreen'), 'CancelMembershipScreen') };

export const routes: RouteTable = {
  SelfFreezeMembershipScreen: freeze,
  SelfFreezeMembershipScreenReimagine: freeze,
  SelfFreezeConfirmationScreen: confirmation,
  SelfFreezeConfirmationScreenReimagine: confirmation,
  UnfreezeMembershipScreen: unfreeze,
  UnfreezeMembershipScreenReimagine: unfreeze,
  CancelOrFreezeMembershipReimagine: {
    screen: lazyScreen(() => import('./CancelOrFreezeMembership'), 'CancelOrFreezeMembership'),
  },
  CancelMembershipScreen: cancel,
  CancelMembershipScreenReimagine: cancel,
};

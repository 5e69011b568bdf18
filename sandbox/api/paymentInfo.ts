import { StaffRole } from '@/common/user/types';
import { paymentInfoPaths } from '@/feature/purchases/paymentInfo/paths';
import { type Api, Refusal } from '../api';

export const paymentInfoApi: Api = {
  [paymentInfoPaths.getPlanList]: ({ business, account }) => {
    const { type, role } = business.profiles[account.id];
    if (type !== 'trainer' || role === StaffRole.GroupInstructor) throw new Refusal(403, 'No privilege to sell', 403);
    return {
      plans: business.products
        .filter(({ groupID }) => groupID === account.groupID)
        .map(({ groupID, ...product }) => product),
    };
  },
};

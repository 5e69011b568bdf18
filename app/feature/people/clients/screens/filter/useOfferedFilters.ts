import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { workingFilter } from '@/feature/people/clients/selectors/clientList';
import { getFilterByList } from '@/feature/people/clients/selectors/filterModel';

/** Returns the filters that the current user can still add. */
export const useOfferedFilters = () =>
  getFilterByList({
    selectedFilter: useAppSelector(workingFilter),
    permissionLevel: useAppSelector((state) => User.profile(state, User.id(state, true)).role),
    paymentStatus: useAppSelector(({ paymentInfo }) => paymentInfo.paymentStatus),
    isFrontdesk: useAppSelector(Group.isFrontdesk),
  });

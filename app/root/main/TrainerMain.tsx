import { useMemo } from 'react';
import { createSelector } from 'reselect';
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { VisibleRole } from '@/feature/home/extensions/types';
import { MainScreen } from '@/root/main/MainScreen';
import { getTrainerRoutes } from '@/root/main/tabTables';
import { trainerTitle } from '@/root/main/titles';
import { useExtensionTabs } from '@/root/main/useExtensionTabs';
import type { UnreadCount } from '@/ui/tabs/bar/types';

type Unread = Omit<UnreadCount, 'name'>;
/** The slices of the messenger and of the groups hold the server's counts. */
type UnreadSlices = RootState & {
  messengerV4?: { threads: { totalThreadsUnreadCount: Unread } };
  userGroups?: { totalUnreadCount: Unread | 0 };
};
const nothing: Unread = { unread: false, count: 0 };

const getUnreadCounts = createSelector(
  [
    (state: UnreadSlices) => state.messengerV4?.threads.totalThreadsUnreadCount ?? nothing,
    (state: UnreadSlices) => state.userGroups?.totalUnreadCount || nothing,
  ],
  (messages, groups): UnreadCount[] => [
    { ...messages, name: 'Messenger' },
    { ...groups, name: 'Overview' },
  ],
);

/** Where a trainer lives, and everyone else who works for the business. */
export function TrainerMain() {
  const disableAppointment = !useAppSelector(Group.isAppointmentEnabled);
  const enableForFrontDesk = useAppSelector(Group.isFrontdesk);
  const isGroupInstructor = useAppSelector(User.isGroupInstructor);
  const extensions = useExtensionTabs(VisibleRole.Trainer);
  const routes = useMemo(
    () => getTrainerRoutes({ disableAppointment, enableForFrontDesk, isGroupInstructor, ...extensions }),
    [disableAppointment, enableForFrontDesk, isGroupInstructor, extensions],
  );
  return (
    <MainScreen
      renderNavBarTitleSection={trainerTitle}
      routes={routes}
      unreadCounts={useAppSelector(getUnreadCounts)}
    />
  );
}

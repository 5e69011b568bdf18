import { useMemo } from 'react';
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { createDeepEqualSelector, useAppSelector } from '@/core/store/select';
import { VisibleRole } from '@/feature/home/extensions/types';
import { MainScreen } from '@/root/main/MainScreen';
import { getTrainerRoutes } from '@/root/main/tabTables';
import { trainerTitle } from '@/root/main/titles';
import { useExtensionTabs } from '@/root/main/useExtensionTabs';
import type { UnreadCount } from '@/ui/tabs/bar/types';

/**
 * Compares the counts by content: each response creates new objects, mostly with the same values, and the tabs would
 * render again for each one.
 */
const getUnreadCounts = createDeepEqualSelector(
  [User.unreadMessages, User.unreadInGroups],
  (messages, groups): UnreadCount[] => [
    { ...messages, name: 'Messenger' },
    { ...groups, name: 'Overview' },
  ],
);

/** The main screen of trainers and all other staff. */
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

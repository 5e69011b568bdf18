import { useEffect } from 'react';
import type { ScreenProps } from '@/common/navigation/types';
import { isBeingFilled } from '@/common/navigation/unsaved';
import { useLeaveScreen } from '@/common/navigation/useLeaveScreen';
import { useAppSelector } from '@/core/store/select';
import { profileTabRoutes } from '@/feature/people/profile/profileTabRoutes';
import { ProfileSummary } from '@/feature/people/profile/screens/ProfileSummary';
import { isClientOfStaff } from '@/feature/people/profile/selectors';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { SecondaryNavigator } from '@/ui/tabs/bar/SecondaryNavigator';

const ClientTabs = SecondaryNavigator(profileTabRoutes);

/** A user's profile. For a client, staff see several tabs. */
export function Profile({ route }: ScreenProps<'Profile'>) {
  const isClient = useAppSelector((state) => isClientOfStaff(state, route.params.id));
  useEffect(() => {
    if (isClient) for (const tab of Object.values(profileTabRoutes)) tab.screen.fetch();
  }, [isClient]);
  const leave = useLeaveScreen();
  if (!isClient) return <ProfileSummary route={route} />;
  return (
    <>
      <BackHardwareHandler
        // Ask before discarding entries, also if they are in a tab that isn't visible.
        onBack={() => {
          const isAsked = isBeingFilled(route.key);
          if (isAsked) leave();
          return isAsked;
        }}
      />
      <ClientTabs route={route} />
    </>
  );
}

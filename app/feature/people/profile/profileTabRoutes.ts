import { lazyScreen } from '@/common/navigation/lazyScreen';
import { strings } from '@/core/strings/strings';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import type { PicturedTabs } from '@/ui/tabs/bar/images';

const { profileSummary, profileDetails } = strings.tabbedBar;

const testID = (name: keyof typeof TEST_ID.NAV_ROUTES) => ({
  navigationOptions: { tabBarTestIDProps: { testID: getTestID(TEST_ID.NAV_ROUTES[name]) } },
});

/** The tabs of a client's profile for staff. Each tab gets the params of the profile. */
export const profileTabRoutes = {
  ProfileSummary: {
    screen: lazyScreen(() => import('./screens/ProfileSummary'), 'ProfileSummary'),
    tabBarLabel: profileSummary,
    ...testID('PROFILE_SUMMARY'),
  },
  ProfileDetails: {
    screen: lazyScreen(() => import('./screens/ProfileDetails'), 'ProfileDetails'),
    tabBarLabel: profileDetails,
    ...testID('PROFILE_DETAILS'),
  },
  Notes: {
    screen: lazyScreen(
      () => import('@/feature/people/trainerNotes/screens/ProfileTrainerNotes'),
      'ProfileTrainerNotes',
    ),
    ...testID('PROFILE_NOTES'),
  },
  Consultation: {
    screen: lazyScreen(() => import('./components/consultation/Consultation'), 'Consultation'),
    ...testID('PROFILE_CONSULTATION'),
  },
  Attachments: {
    screen: lazyScreen(() => import('@/feature/people/attachments/screens/Attachments'), 'Attachments'),
    ...testID('PROFILE_ATTACHMENTS'),
  },
} satisfies PicturedTabs;

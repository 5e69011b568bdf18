import * as Group from '@/common/group/selectors';
import { AppointmentSource } from '@/common/group/types';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import * as User from '@/common/user/selectors';
import type { HomeSection } from '@/feature/home/clientHome/types';
import { showShortCutsAndCustomLinks } from '@/feature/home/customLinks/selectors';
import { OutageBanner } from '@/feature/notifications/outageBanner/components/OutageBanner';
import { isWaterTrackerEnabled } from '@/feature/nutrition/waterTracker/selectors';
import { AppUpdate } from '@/ui/launch/update/AppUpdate';

/* Sections of the homes, as lazy code: no home's first drawing waits for what stands below its top. */

export const appUpdate: HomeSection = { name: 'app update', Component: AppUpdate };
export const outage: HomeSection = { name: 'outage', Component: OutageBanner };
export const banner: HomeSection = {
  name: 'banner',
  Component: lazyScreen(
    () => import('@/feature/notifications/inAppBanner/components/XolInAppBanner'),
    'XolInAppBanner',
  ),
};
export const groups: HomeSection = {
  name: 'groups',
  Component: lazyScreen(() => import('@/feature/community/groups/components/myGroups/ClientGroups'), 'ClientGroups'),
  isShown: User.isClient,
};
export const challenges: HomeSection = {
  name: 'challenges',
  Component: lazyScreen(() => import('@/feature/community/challenges/components/tiles/MyChallenges'), 'MyChallenges'),
  isShown: User.isClient,
};
export const shortcuts: HomeSection = {
  name: 'shortcuts',
  Component: lazyScreen(() => import('@/feature/home/clientHome/components/DashboardShortcuts'), 'DashboardShortcuts'),
  isShown: showShortCutsAndCustomLinks,
};
/** Members book with their club. */
export const upcomingAppointments: HomeSection = {
  name: 'upcoming appointments',
  Component: lazyScreen(
    () => import('@/feature/schedule/appointments/components/upcoming/UpcomingAppointments'),
    'UpcomingAppointments',
  ),
  isShown: (state) =>
    Group.showClientSelfBookButton(state) && Group.getAppointmentSource(state) === AppointmentSource.xol,
};
export const water: HomeSection = {
  name: 'water',
  Component: lazyScreen(() => import('@/feature/nutrition/waterTracker/components/WaterToday'), 'WaterToday'),
  isShown: isWaterTrackerEnabled,
};
export const accessCard: HomeSection = {
  name: 'access card',
  Component: lazyScreen(() => import('@/feature/purchases/digitalPasses/components/AccessCard'), 'AccessCard'),
};

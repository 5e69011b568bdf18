import * as Group from '@/common/group/selectors';
import { AppointmentSource } from '@/common/group/types';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import * as User from '@/common/user/selectors';
import type { HomeSection } from '@/feature/home/clientHome/types';
import { showShortCutsAndCustomLinks } from '@/feature/home/customLinks/selectors';
import { OutageBanner } from '@/feature/notifications/outageBanner/components/OutageBanner';
import { isWaterTrackerEnabled } from '@/feature/nutrition/waterTracker/selectors';
import { showClassOffering } from '@/feature/schedule/classOffering/selectors';
import { AppUpdate } from '@/ui/launch/update/AppUpdate';

/*
 * The sections of the home screens. Most of their code is loaded on demand, so that the top of the screen appears without
 * waiting for the sections below.
 */

export const appUpdate: HomeSection = { name: 'app update', Component: AppUpdate };
export const outage: HomeSection = { name: 'outage', Component: OutageBanner };
/**
 * Asks clients to connect a partner app again. Not shown to trainers in a client's account, since they can't sign in to the
 * client's partner apps.
 */
export const reconnect: HomeSection = {
  name: 'reconnect',
  Component: lazyScreen(
    () => import('@/feature/progress/healthSync/components/partners/HomeReconnectBanners'),
    'HomeReconnectBanners',
  ),
  isShown: (state) => User.isClient(state) && !User.isBasicMember(state),
};
/**
 * An offer for clients who log their meals in a partner app. Not shown to trainers, since only the client can sign in to that
 * app.
 */
export const diaryOffer: HomeSection = {
  name: 'diary offer',
  Component: lazyScreen(
    () => import('@/feature/progress/healthSync/components/partners/HomeDiaryOffer'),
    'HomeDiaryOffer',
  ),
  isShown: (state) => User.isClient(state) && User.settings(state, true).mfpConnected === true,
};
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
/** The appointments that members have booked with their club. */
export const upcomingAppointments: HomeSection = {
  name: 'upcoming appointments',
  Component: lazyScreen(
    () => import('@/feature/schedule/appointments/components/upcoming/UpcomingAppointments'),
    'UpcomingAppointments',
  ),
  isShown: (state) =>
    Group.showClientSelfBookButton(state) && Group.getAppointmentSource(state) === AppointmentSource.xol,
};
/** The classes of a member's club. */
export const upcomingClasses: HomeSection = {
  name: 'upcoming classes',
  Component: lazyScreen(
    () => import('@/feature/schedule/classes/components/upcoming/UpcomingClasses'),
    'UpcomingClasses',
  ),
  isShown: (state) => Group.hasClubAppAddOn(state) && Group.isClassFinderEnabled(state),
};
/** The classes that trainers offer. */
export const classOfferings: HomeSection = {
  name: 'class offerings',
  Component: lazyScreen(
    () => import('@/feature/schedule/classOffering/components/carousel/ClassCarousels'),
    'ClassCarousels',
  ),
  isShown: showClassOffering,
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
export const daysLeft: HomeSection = {
  name: 'days left',
  Component: lazyScreen(() => import('@/feature/purchases/convertProspect/components/DaysLeft'), 'DaysLeft'),
  isShown: User.isConvertProspectEnable,
};
/** The club's shop. Only shown to members, since staff can't buy for them. */
export const shop: HomeSection = {
  name: 'shop',
  Component: lazyScreen(() => import('@/feature/purchases/shop/components/ShopServicesBanner'), 'ShopServicesBanner'),
  isShown: (state) => Group.isXolShopServicesEnabled(state) && User.isClient(state),
};
/** Lets members invite friends to their club. */
export const referFriend: HomeSection = {
  name: 'refer a friend to the club',
  Component: lazyScreen(() => import('@/feature/home/referAFriend/components/ReferFriend'), 'ReferFriend'),
  isShown: (state) => Group.isReferFriendEnabled(state) && User.isClient(state),
};
/** Lets clients invite friends to their trainer. */
export const referAFriend: HomeSection = {
  name: 'refer a friend',
  Component: lazyScreen(() => import('@/feature/home/referAFriend/components/ReferAFriend'), 'ReferAFriend'),
  isShown: (state) => Group.isQmReferAFriendEnabled(state) && User.isClient(state),
};

import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { ProgressSection } from '@/feature/home/clientHome/components/ProgressSection';
import { Dash } from '@/feature/home/clientHome/screens/Dash';
import { XolClientDashboard as RedesignedDash } from '@/feature/home/clientHome/screens/XolClientDashboard';
import type { HomeSection } from '@/feature/home/clientHome/types';
import { ThingsToDo } from '@/feature/schedule/thingsToDo/components/ThingsToDo';
import {
  appUpdate,
  banner,
  challenges,
  classOfferings,
  daysLeft,
  diaryOffer,
  groups,
  outage,
  reconnect,
  referAFriend,
  referFriend,
  shop,
  shortcuts,
  upcomingAppointments,
  upcomingClasses,
  water,
} from '@/root/main/homeSections';

const thingsToDo: HomeSection = { name: 'things to do', Component: ThingsToDo };
const progress: HomeSection = { name: 'progress', Component: ProgressSection };

/* The sections of the clients' home screens, from top to bottom. */
const classic: HomeSection[] = [
  appUpdate,
  outage,
  reconnect,
  daysLeft,
  thingsToDo,
  water,
  banner,
  progress,
  upcomingClasses,
  upcomingAppointments,
  classOfferings,
  shop,
  groups,
  challenges,
  referFriend,
  referAFriend,
  shortcuts,
];
const redesigned: HomeSection[] = [
  appUpdate,
  outage,
  reconnect,
  diaryOffer,
  daysLeft,
  thingsToDo,
  upcomingClasses,
  upcomingAppointments,
  classOfferings,
  water,
  banner,
  shop,
  groups,
  challenges,
  progress,
  referFriend,
  referAFriend,
  shortcuts,
];

/**
 * Mounts a new home screen for each client, because of the `key`. Otherwise the screen would keep the scroll position
 * and the day of the previous client.
 */
export const ClientDashboard = () => <Dash key={useAppSelector(User.id)} sections={classic} />;
export const XolClientDashboard = () => <RedesignedDash sections={redesigned} />;

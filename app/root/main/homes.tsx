import { lazyScreen } from '@/common/navigation/lazyScreen';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { showShortCutsAndCustomLinks } from '@/feature/customLinks/selectors';
import { ProgressSection } from '@/feature/home/components/ProgressSection';
import { Dash } from '@/feature/home/screens/Dash';
import { XolClientDashboard as RedesignedDash } from '@/feature/home/screens/XolClientDashboard';
import type { HomeSection } from '@/feature/home/types';
import { ThingsToDo } from '@/feature/thingsToDo/components/ThingsToDo';
import { AppUpdate } from '@/ui/appUpdate/AppUpdate';

/*
 * What clients see on their homes, from top to bottom. What stands below the things to do comes as lazy code, so that the
 * first drawing doesn't wait for it.
 */

const appUpdate: HomeSection = { name: 'app update', Component: AppUpdate };
const thingsToDo: HomeSection = { name: 'things to do', Component: ThingsToDo };
const progress: HomeSection = { name: 'progress', Component: ProgressSection };
const groups: HomeSection = {
  name: 'groups',
  Component: lazyScreen(() => import('@/feature/usergroups/components/myGroups/ClientGroups'), 'ClientGroups'),
  isShown: User.isClient,
};

const shortcuts: HomeSection = {
  name: 'shortcuts',
  Component: lazyScreen(() => import('@/feature/home/components/DashboardShortcuts'), 'DashboardShortcuts'),
  isShown: showShortCutsAndCustomLinks,
};

const classic: HomeSection[] = [appUpdate, thingsToDo, progress, groups, shortcuts];
const redesigned: HomeSection[] = [appUpdate, thingsToDo, groups, progress, shortcuts];

/** Another client's home begins anew: on today, and at its top. */
export const ClientDashboard = () => <Dash key={useAppSelector(User.id)} sections={classic} />;
export const XolClientDashboard = () => <RedesignedDash sections={redesigned} />;

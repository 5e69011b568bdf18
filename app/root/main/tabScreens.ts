import { type ComponentType, createElement } from 'react';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import { ClientDashboard, XolClientDashboard } from '@/root/main/homes';
import { LiteHome } from '@/root/main/LiteHome';
import { TrainerHome } from '@/root/main/TrainerHome';

/** The screens of the main tabs. The first tabs aren't loaded on demand, since the app starts with one of them. */
export const tabScreens = {
  AppointmentsTimeline: lazyScreen(
    () => import('@/feature/schedule/appointments/screens/AppointmentsTimeline'),
    'AppointmentsTimeline',
  ),
  CalendarWrappedWithHooks: lazyScreen(
    () => import('@/feature/schedule/calendar/screens/CalendarWrapped'),
    'CalendarWrapped',
  ),
  ClientDashboard: lazyScreen(async () => ({ ClientDashboard }), 'ClientDashboard'),
  ClientList: lazyScreen(() => import('@/feature/people/clients/screens/ClientList'), 'ClientList'),
  GoalsHabitsList: lazyScreen(() => import('@/feature/progress/goals/screens/GoalsHabitsList'), 'GoalsHabitsList'),
  LiteAppDashboard: lazyScreen(async () => ({ LiteHome }), 'LiteHome'),
  LiteAppMore: lazyScreen(() => import('@/feature/home/more/screens/LiteAppMore'), 'LiteAppMore'),
  MealPlannerTab: lazyScreen(() => import('@/feature/nutrition/mealPlanner/screens/MealPlannerTab'), 'MealPlannerTab'),
  MessengerTab: lazyScreen(
    () => import('@/feature/community/messenger/components/threadList/MessengerTab'),
    'MessengerTab',
  ),
  MoreClient: lazyScreen(() => import('@/feature/home/more/screens/MoreClient'), 'MoreClient'),
  MoreWrapperScreen: lazyScreen(() => import('@/feature/home/more/screens/MoreWrapperScreen'), 'MoreWrapperScreen'),
  PlanTab: lazyScreen(() => import('@/feature/training/programs/screens/PlanTab'), 'PlanTab'),
  TimelineWithHooks: lazyScreen(async () => ({ TrainerHome }), 'TrainerHome'),
  XolClientDashboard: lazyScreen(async () => ({ XolClientDashboard }), 'XolClientDashboard'),
} satisfies Record<string, ComponentType<any>>;

type HeaderName = 'ClientListHeader' | 'MealPlannerHeader' | 'MessengerTabHeader' | 'TimeFrameHeader';
/** Components that replace a tab's title or buttons in the header. */
const headers: Partial<Record<HeaderName, ComponentType>> = {
  ClientListHeader: lazyScreen(
    () => import('@/feature/people/clients/components/list/ClientListHeader'),
    'ClientListHeader',
  ),
  MealPlannerHeader: lazyScreen(
    () => import('@/feature/nutrition/mealPlanner/components/plan/MealPlannerHeader'),
    'MealPlannerHeader',
  ),
  MessengerTabHeader: lazyScreen(
    () => import('@/feature/community/messenger/components/threadList/TrainerThreadsHeader'),
    'TrainerThreadsHeader',
  ),
  TimeFrameHeader: lazyScreen(() => import('@/feature/progress/goals/components/TimeFrameHeader'), 'TimeFrameHeader'),
};

export const drawTabHeader = (name: HeaderName) => {
  const header = headers[name];
  return header && createElement(header);
};

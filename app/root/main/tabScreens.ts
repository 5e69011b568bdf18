import { type ComponentType, createElement } from 'react';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import { MissingTab } from '@/root/MissingScreen';

const More = lazyScreen(() => import('@/feature/more/screens/MoreTab'), 'MoreTab');

/** What features show on the main tabs. */
export const tabScreens = {
  AppointmentsTimeline: MissingTab,
  CalendarWrappedWithHooks: lazyScreen(() => import('@/feature/calendar/screens/CalendarWrapped'), 'CalendarWrapped'),
  ClientDashboard: MissingTab,
  ClientList: MissingTab,
  GoalsHabitsList: MissingTab,
  LiteAppDashboard: MissingTab,
  LiteAppMore: More,
  MealPlannerTab: MissingTab,
  MessengerTab: MissingTab,
  MoreClient: More,
  MoreWrapperScreen: More,
  PlanTab: MissingTab,
  TimelineWithHooks: MissingTab,
  XolClientDashboard: MissingTab,
} satisfies Record<string, ComponentType<any>>;

type HeaderName = 'ClientListHeader' | 'MealPlannerHeader' | 'MessengerTabHeader' | 'TimeFrameHeader';
/** What stands above a tab in place of its title or its buttons. */
const headers: Partial<Record<HeaderName, ComponentType>> = {};

export const drawTabHeader = (name: HeaderName) => {
  const header = headers[name];
  return header && createElement(header);
};

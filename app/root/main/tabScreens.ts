import { type ComponentType, createElement } from 'react';
import { MissingTab } from '@/root/MissingScreen';

type GetComponent = () => ComponentType<any>;

const missing: GetComponent = () => MissingTab;
const more: GetComponent = () => require('@/feature/more/screens/MoreTab').MoreTab;

const screens = {
  AppointmentsTimeline: missing,
  CalendarWrappedWithHooks: () => require('@/feature/calendar/screens/CalendarWrapped').CalendarWrapped,
  ClientDashboard: missing,
  ClientList: missing,
  GoalsHabitsList: missing,
  LiteAppDashboard: missing,
  LiteAppMore: more,
  MealPlannerTab: missing,
  MessengerTab: missing,
  MoreClient: more,
  MoreWrapperScreen: more,
  PlanTab: missing,
  TimelineWithHooks: missing,
  XolClientDashboard: missing,
} satisfies Record<string, GetComponent>;

type HeaderName = 'ClientListHeader' | 'MealPlannerHeader' | 'MessengerTabHeader' | 'TimeFrameHeader';
/** What stands above a tab in place of its title or its buttons. */
const headers: Partial<Record<HeaderName, GetComponent>> = {};

const drawnBy = (getComponent: GetComponent) => (props: object) => createElement(getComponent(), props);

/** What features show on the main tabs. A tab's code is evaluated when it first comes to the front. */
export const tabScreens = Object.fromEntries(
  Object.entries(screens).map(([name, getComponent]) => [name, drawnBy(getComponent)]),
) as Record<keyof typeof screens, ComponentType<any>>;

export const drawTabHeader = (name: HeaderName) => {
  const getComponent = headers[name];
  return getComponent && createElement(getComponent());
};

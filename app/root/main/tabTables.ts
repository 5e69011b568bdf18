import type { MainTab } from '@/common/navigation/types';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { configExtScreensToNavigationRoutes } from '@/feature/home/extensions/tabs';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openProfile } from '@/feature/people/profile/actions';
import { tabScreens } from '@/root/main/tabScreens';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import type { TabTable } from '@/ui/tabs/bar/types';

/* The tabs of the main screens, from left to right. Partners' tabs are placed before the last one. */

type Extensions = {
  /** The partner companies' tabs that the user can access. */
  enableExtensionTabs: string[];
  /** The titles that the partner companies' screens have set for the header. */
  headers: Record<string, string>;
};

const { tabBarLabels, tabbedBar, messenger } = strings;

const testID = (name: keyof typeof TEST_ID.NAV_ROUTES) => ({
  navigationOptions: { tabBarTestIDProps: { testID: getTestID(TEST_ID.NAV_ROUTES[name]) } },
});

type ClientOptions = Extensions & {
  allowTotalRedesign: boolean;
  isLiteApp: boolean;
  disableForBasicMember: boolean;
  disableGoalAndHabits: boolean;
  disableMealPlanner: boolean;
};

/** The redesigned look has no "More" tab, since the photo in the header opens that screen. */
export const getClientRoutes = ({
  allowTotalRedesign,
  isLiteApp,
  disableForBasicMember,
  disableGoalAndHabits,
  disableMealPlanner,
  enableExtensionTabs,
  headers,
}: ClientOptions): TabTable<MainTab> => {
  const labels = allowTotalRedesign ? tabBarLabels : tabbedBar;
  return {
    Home: {
      screen: tabScreens.XolClientDashboard,
      disable: !allowTotalRedesign,
      tabBarLabel: tabbedBar.home,
      ...testID('XOL_DASHBOARD'),
    },
    Dash: {
      screen: isLiteApp ? tabScreens.LiteAppDashboard : tabScreens.ClientDashboard,
      disable: allowTotalRedesign,
      ...testID('DASHBOARD'),
    },
    Calendar: { screen: tabScreens.CalendarWrappedWithHooks, disable: isLiteApp, ...testID('CALENDAR') },
    Plans: {
      screen: tabScreens.PlanTab,
      disable: disableForBasicMember,
      tabBarLabel: labels.plan,
      ...testID('PLAN'),
    },
    GoalsAndHabits: {
      screen: tabScreens.GoalsHabitsList,
      disable: disableForBasicMember || disableGoalAndHabits,
      tabBarLabel: labels.goalsAndHabits,
      ...testID('GOALS_HABITS'),
    },
    MealPlanner: {
      screen: tabScreens.MealPlannerTab,
      disable: disableForBasicMember || disableMealPlanner,
      tabBarLabel: labels.mealPlanner,
      ...testID('MEAL_PLANNER'),
    },
    ...configExtScreensToNavigationRoutes(enableExtensionTabs, headers),
    More: {
      screen: isLiteApp ? tabScreens.LiteAppMore : tabScreens.MoreClient,
      disable: allowTotalRedesign,
      ...testID('MORE'),
    },
  };
};

/** The empty content of the profile's tab. Never visible, because a press on that tab opens the profile as a screen of its own. */
const StandBy = () => null;

type SessionOptions = Extensions & { disableForBasicMember: boolean };

export const getClientSessionRoutes = ({
  disableForBasicMember,
  enableExtensionTabs,
  headers,
}: SessionOptions): TabTable<MainTab> => ({
  Dash: { screen: tabScreens.ClientDashboard, ...testID('DASHBOARD') },
  Calendar: { screen: tabScreens.CalendarWrappedWithHooks, ...testID('CALENDAR') },
  Plans: {
    screen: tabScreens.PlanTab,
    disable: disableForBasicMember,
    tabBarLabel: tabbedBar.plan,
    ...testID('PLAN'),
  },
  GoalsAndHabits: {
    screen: tabScreens.GoalsHabitsList,
    disable: disableForBasicMember,
    tabBarLabel: tabbedBar.goalsAndHabits,
    ...testID('GOALS_HABITS'),
  },
  MealPlanner: {
    screen: tabScreens.MealPlannerTab,
    disable: disableForBasicMember,
    tabBarLabel: tabbedBar.mealPlanner,
    ...testID('MEAL_PLANNER'),
  },
  ...configExtScreensToNavigationRoutes(enableExtensionTabs, headers),
  ClientProfile: {
    screen: StandBy,
    disable: disableForBasicMember,
    tabBarLabel: tabbedBar.profile,
    customAction: {
      action: openProfile(undefined, 'slideHorizontal', OPEN_MODE.SWITCH_INTO, EVENT_FROM.SWITCH_INTO_TAB),
    },
    ...testID('CLIENT_PROFILE'),
  },
});

type TrainerOptions = Extensions & {
  disableAppointment: boolean;
  enableForFrontDesk: boolean;
  isGroupInstructor: boolean;
};

export const getTrainerRoutes = ({
  disableAppointment,
  enableForFrontDesk,
  isGroupInstructor,
  enableExtensionTabs,
  headers,
}: TrainerOptions): TabTable<MainTab> => {
  const extensions = configExtScreensToNavigationRoutes(enableExtensionTabs, headers);
  if (enableForFrontDesk) {
    return {
      Appts: { screen: tabScreens.AppointmentsTimeline },
      Clients: { screen: tabScreens.ClientList, disable: isGroupInstructor },
      ...extensions,
      More: { screen: tabScreens.MoreWrapperScreen },
    };
  }
  return {
    Overview: { screen: tabScreens.TimelineWithHooks, disable: isGroupInstructor, ...testID('OVERVIEW') },
    Clients: { screen: tabScreens.ClientList, disable: isGroupInstructor, ...testID('CLIENTS') },
    Appts: { screen: tabScreens.AppointmentsTimeline, disable: disableAppointment, ...testID('APPTS') },
    Messenger: {
      screen: tabScreens.MessengerTab,
      disable: isGroupInstructor,
      tabBarLabel: messenger.tabBarLabel,
      ...testID('MESSENGER'),
    },
    ...extensions,
    More: { screen: tabScreens.MoreWrapperScreen, ...testID('MORE') },
  };
};

import type { MainTab } from '@/common/navigation/types';
import type { TabPictures, TabTable } from '@/ui/tabs/bar/types';

/** The icons of the app's own tabs, by the tabs' names. */
export const tabPictures = {
  Home: {
    focused: require('@/assets/made/tabBar/homeFocused.png'),
    blurred: require('@/assets/made/tabBar/home.png'),
  },
  Dash: {
    focused: require('@/assets/made/tabBar/dashboardFocused.png'),
    blurred: require('@/assets/made/tabBar/dashboard.png'),
  },
  Calendar: {
    focused: require('@/assets/made/tabBar/calendarFocused.png'),
    blurred: require('@/assets/made/tabBar/calendar.png'),
  },
  Plans: {
    focused: require('@/assets/made/tabBar/plansFocused.png'),
    blurred: require('@/assets/made/tabBar/plans.png'),
  },
  GoalsAndHabits: {
    focused: require('@/assets/made/tabBar/goalsAndHabitsFocused.png'),
    blurred: require('@/assets/made/tabBar/goalsAndHabits.png'),
  },
  MealPlanner: {
    focused: require('@/assets/made/tabBar/mealPlannerFocused.png'),
    blurred: require('@/assets/made/tabBar/mealPlanner.png'),
  },
  More: {
    focused: require('@/assets/made/tabBar/moreFocused.png'),
    blurred: require('@/assets/made/tabBar/more.png'),
  },
  Overview: {
    focused: require('@/assets/made/tabBar/overviewFocused.png'),
    blurred: require('@/assets/made/tabBar/overview.png'),
  },
  Clients: {
    focused: require('@/assets/made/tabBar/clientsFocused.png'),
    blurred: require('@/assets/made/tabBar/clients.png'),
  },
  Appts: {
    focused: require('@/assets/made/tabBar/appointmentsFocused.png'),
    blurred: require('@/assets/made/tabBar/appointments.png'),
  },
  Messenger: {
    focused: require('@/assets/made/tabBar/messengerFocused.png'),
    blurred: require('@/assets/made/tabBar/messenger.png'),
  },
  ClientProfile: {
    focused: require('@/assets/made/tabBar/profileFocused.png'),
    blurred: require('@/assets/made/tabBar/profile.png'),
  },
  ProfileSummary: {
    focused: require('@/assets/made/tabBar/summaryFocused.png'),
    blurred: require('@/assets/made/tabBar/summary.png'),
  },
  ProfileDetails: {
    focused: require('@/assets/made/tabBar/detailsFocused.png'),
    blurred: require('@/assets/made/tabBar/details.png'),
  },
  Notes: {
    focused: require('@/assets/made/tabBar/notesFocused.png'),
    blurred: require('@/assets/made/tabBar/notes.png'),
  },
  Consultation: {
    focused: require('@/assets/made/tabBar/consultationFocused.png'),
    blurred: require('@/assets/made/tabBar/consultation.png'),
  },
  Attachments: {
    focused: require('@/assets/made/tabBar/filesFocused.png'),
    blurred: require('@/assets/made/tabBar/files.png'),
  },
  SidePanelProfile: {
    focused: require('@/assets/made/tabBar/summaryFocused.png'),
    blurred: require('@/assets/made/tabBar/summary.png'),
  },
  SidePanelClients: {
    focused: require('@/assets/made/tabBar/membersFocused.png'),
    blurred: require('@/assets/made/tabBar/members.png'),
  },
  SidePanelAttachments: {
    focused: require('@/assets/made/tabBar/filesFocused.png'),
    blurred: require('@/assets/made/tabBar/files.png'),
  },
  ChallengeView: {
    focused: require('@/assets/made/tabBar/challengeFocused.png'),
    blurred: require('@/assets/made/tabBar/challenge.png'),
  },
  ChallengeRulesAndSettings: {
    focused: require('@/assets/made/tabBar/rulesFocused.png'),
    blurred: require('@/assets/made/tabBar/rules.png'),
  },
} satisfies Record<string, TabPictures> & Record<MainTab, TabPictures>;

/** The tabs of one bar. Only tabs with icons in `tabPictures` are allowed. */
export type PicturedTabs = TabTable<keyof typeof tabPictures>;

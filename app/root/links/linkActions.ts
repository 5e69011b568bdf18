import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import * as Group from '@/common/group/selectors';
import { navigateTo, openTab, openTabTrainer } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import {
  type ClientLink,
  type ExternalLink,
  isClientLink,
  isExternalLink,
  isTrainerLink,
  type TrainerLink,
} from '@/core/links/linkLists';
import type { LinkQuery } from '@/core/links/uriParser';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { WIDGETS } from '@/core/usage/types';
import { openNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { openAddMealTabs } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { addBodyStats } from '@/feature/progress/bodyStats/actions';
import {
  connectAppCancel,
  connectAppSuccess,
  openHealthDataGraph,
  redirectToFitbit,
  redirectToMFP,
} from '@/feature/progress/healthSync/actions';
import { HEALTH_DATA_TYPE } from '@/feature/progress/healthSync/types';
import { menuOpen, submenuOpen } from '@/feature/schedule/addMenu/actions';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { getClickAction } from '@/feature/schedule/calendar/itemActions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { healthConnect } from '@/platform/health/healthConnect';
import { hasHealthKit } from '@/platform/health/healthKit';

/*
 * The actions for links of the home screen widgets and of partners' pages. Each link selects the tab to which the user will go
 * back, and opens other screens in front of it. The widgets show all buttons to every user. If the user lacks a permission, the
 * link only selects the tab.
 */

const today = () => getAPIFormattedDate();
const home = () => openTab('Dash', true);

// Links for clients

const calendarAddHandler = () => [openTab('Calendar', true), menuOpen([today()])];
const cardioAddHandler = () => [home(), submenuOpen(MENU_TYPE.CARDIO, undefined, [today()])];
const workoutAddHandler = () => [home(), submenuOpen(MENU_TYPE.WORKOUT, undefined, [today()])];
/** Opens the screen of the phone's health data. In browsers, which have none, only selects the tab. */
const healthKitOpenHandler = () => [
  home(),
  ...(hasHealthKit ? [navigateTo(RouteNames.HealthKit)] : []),
  ...(healthConnect.isSupported ? [navigateTo(RouteNames.HealthConnect)] : []),
];
const bodyStatsAddHandler = () => [home(), addBodyStats([today()])];
const stepsOpenHandler = () => [home(), openHealthDataGraph(HEALTH_DATA_TYPE.step)];
const caloricBurnOpenHandler = () => [home(), openHealthDataGraph(HEALTH_DATA_TYPE.calorieOut)];
const nutritionOpenHandler = () => [home(), openNutrition({ date: today(), openVertical: true })];
const dashOpenHandler = () => [home()];

const addMeal = (preference?: string) => {
  if (preference === 'trackWithFitbit') return redirectToFitbit();
  if (preference === 'trackWithMFP') return redirectToMFP();
  return openAddMealTabs([today()]);
};
const mealOpenHandler = (preference?: string) => [home(), qlUsageThrowEvent(WIDGETS.ADD_MEAL), addMeal(preference)];

const getCalendarItemAction = ({ id, type }: LinkQuery, isBasicMember: boolean) => {
  if (!id || !type) return [home()];
  const kind = type === CalendarItemType.AppointmentV2 ? CalendarItemType.Appointment : type;
  return [
    home(),
    getClickAction(kind, id, today(), true, isBasicMember),
    qlUsageThrowEvent(WIDGETS.THINGS_TO_DO, { type }),
  ];
};

// Links for trainers

const messengerOpenHandler = () => [openTabTrainer('Messenger', true)];
const clientAddHandler = (_query: LinkQuery, state: RootState) => [
  openTabTrainer('Clients', true),
  ...(User.allowManagclient(state) ? [navigateTo(RouteNames.AddClient)] : []),
];
const appointmentAddHandler = (_query: LinkQuery, state: RootState) => [
  openTabTrainer('Appts', true),
  ...(Group.allowAppointmentAction(state)
    ? [openAppointment({ date: today(), eventCategory: EVENT_CATEGORY.APPOINTMENT })]
    : []),
];
const appointmentOpenHandler = (query: LinkQuery) => {
  const id = Number(query.id);
  const appointments = openTabTrainer('Appts', true);
  if (!id) return [appointments];
  return [
    appointments,
    openAppointment({ id, date: today() }),
    qlUsageThrowEvent(WIDGETS.THINGS_TO_DO, { type: CalendarItemType.Appointment }),
  ];
};

/**
 * The actions for the link with which a partner company's page leads back to the app after the user has connected an
 * account.
 */
const connectAppsSuccessHandler = () => [connectAppSuccess()];
const connectAppsErrorHandler = () => [connectAppCancel()];

type ClientHandler = (query: LinkQuery, preference: string | undefined, isBasicMember: boolean) => Action[];

const clientHandlers: Record<ClientLink, ClientHandler> = {
  'quillmoor://widget.calendar.add': calendarAddHandler,
  'quillmoor://widget.cardio.add': cardioAddHandler,
  'quillmoor://widget.workout.add': workoutAddHandler,
  'quillmoor://widget.health_kit.open': healthKitOpenHandler,
  'quillmoor://widget.body_stats.add': bodyStatsAddHandler,
  'quillmoor://widget.meal.open': (_query, preference) => mealOpenHandler(preference),
  'quillmoor://widget.steps.open': stepsOpenHandler,
  'quillmoor://widget.caloric_burn.open': caloricBurnOpenHandler,
  'quillmoor://widget.nutrition.open': nutritionOpenHandler,
  'quillmoor://widget.dash.open': dashOpenHandler,
  'quillmoor://widget.calendar_item.open': (query, _preference, isBasicMember) =>
    getCalendarItemAction(query, isBasicMember),
};

const trainerHandlers: Record<TrainerLink, (query: LinkQuery, state: RootState) => Action[]> = {
  'quillmoor://widget.messenger.open': messengerOpenHandler,
  'quillmoor://widget.clients.add': clientAddHandler,
  'quillmoor://widget.appointment.add': appointmentAddHandler,
  'quillmoor://widget.appointment.open': appointmentOpenHandler,
};

const externalHandlers: Record<ExternalLink, () => Action[]> = {
  'quillmoor://action=oAuth.link&result=garminSuccess': connectAppsSuccessHandler,
  'quillmoor://action=oAuth.link&result=success': connectAppsSuccessHandler,
  'quillmoor://action=oAuth.link&result=garminCancel': connectAppsErrorHandler,
  'quillmoor:///?action=oAuth.link&result=failed#_=_': connectAppsErrorHandler,
};

/** Links for coached clients only. Basic members have only appointments in their calendar and can't connect health data. */
const ofCoached: ClientLink[] = [
  'quillmoor://widget.cardio.add',
  'quillmoor://widget.workout.add',
  'quillmoor://widget.body_stats.add',
  'quillmoor://widget.meal.open',
  'quillmoor://widget.health_kit.open',
];

export const getClientActions = (
  base: string,
  query: LinkQuery,
  preference: string | undefined,
  isBasicMember: boolean,
) => {
  if (!isClientLink(base)) return [];
  return isBasicMember && ofCoached.includes(base) ? [home()] : clientHandlers[base](query, preference, isBasicMember);
};
export const getTrainerActions = (base: string, query: LinkQuery, state: RootState) =>
  isTrainerLink(base) ? trainerHandlers[base](query, state) : [];
export const getExternalActions = (link: string) => (isExternalLink(link) ? externalHandlers[link]() : []);

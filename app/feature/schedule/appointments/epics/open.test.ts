import { applyMiddleware, createStore } from 'redux';
import { AppointmentSource } from '@/common/group/types';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import * as Units from '@/common/units/units';
import { UserService } from '@/common/user/service';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { QlUsage } from '@/core/usage/qlUsage';
import { TrainerNoteService } from '@/feature/people/trainerNotes/service';
import { GoalService } from '@/feature/progress/goals/service';
import {
  appointmentType,
  getClientInfo,
  openAppointment,
  openAppointmentShareScreen,
  openBasicMemberAppointment,
  openCalendarAppointment,
  openNotificationAppointment,
} from '@/feature/schedule/appointments/actions';
import { clientInfoEpics } from '@/feature/schedule/appointments/epics/clientInfo';
import { openEpics } from '@/feature/schedule/appointments/epics/open';
import { typeListEpics } from '@/feature/schedule/appointments/epics/typeList';
import { AppointmentsService } from '@/feature/schedule/appointments/service';
import type { AppointmentCalendarDetail, AppointmentType } from '@/feature/schedule/appointments/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const DAY = '2024-06-05';
const TARA = 5;
type Setting = {
  as?: 'trainer' | 'owner' | 'clubClient' | 'basicClient';
  detail?: Partial<AppointmentCalendarDetail>;
  /** The stored appointment types, and those on the server. */
  known?: Partial<AppointmentType>[];
  types?: Partial<AppointmentType>[];
  /** The screen in front when the types have been loaded. */
  thenInFront?: string;
};

/** Returns what follows from the action: the opened screens with their parameters, and the titles of messages. */
const follow = async (
  action: Action | Action[],
  { as = 'trainer', detail, known = [], types, thenInFront }: Setting = {},
) => {
  let inFront = 'TrainerMain';
  const sent = fakeServer(() => {
    inFront = thenInFront ?? inFront;
    return types ? { data: { appointmentTypes: types } } : { status: 500 };
  });
  const seen: Action[] = [];
  const items = detail ? [{ id: 7, type: 'appointment', detail }] : [];
  const state: any = {
    ...stateOf(as),
    appointments: { appointmentTypeReducer: { appointmentType: known } },
    calendar: { data: [{ date: DAY, items }] },
    xolThingsTodo: { xolThingsTodoData: [] },
  };
  const middleware = createEpicMiddleware({
    appointmentsService: new AppointmentsService(new RequestService('https://api.test')),
    Group: require('@/common/group/selectors'),
    NavigationService: { selectors: { currentScreenName: () => inFront } },
    QlUsage,
    User: require('@/common/user/selectors'),
  } as any);
  const log = (slice = state, one: Action) => {
    seen.push(one);
    return slice;
  };
  const store = createStore(log, applyMiddleware(middleware));
  middleware.run(combineEpics(openEpics, typeListEpics));
  seen.length = 0;
  for (const one of [action].flat()) store.dispatch(one);
  await new Promise((resolve) => setTimeout(resolve, 10));
  const describeAction = ({ type, payload }: any) => {
    if (type === navigateTo.type) return `${payload.name} ${payload.key ?? ''}`.trim();
    if (type === 'SHOW_INFO') return payload.title;
    return type;
  };
  return {
    sent,
    types: seen.findLast(appointmentType.match)?.payload.data.map(({ name }) => name),
    said: seen
      .slice(1)
      .map(describeAction)
      .filter((one) => !/TOGGLE|_ERROR$|THROW/.test(one)),
  };
};

const shown = (screen: string) => ['FETECH_APPOINTMENT', `${screen} appointment/7`];
const own = { appointmentSource: AppointmentSource.quillmoor, canView: true };
const ofClub = { appointmentSource: AppointmentSource.xol, canView: true, canEdit: false, trainerID: 900 };

test.each<[string, Setting, string[]]>([
  ['beyond the loaded days', {}, shown('Appointment')],
  ['without a source', { detail: { canView: true } }, []],
  ['its own', { detail: own }, shown('Appointment')],
  [
    "another trainer's class",
    { detail: { ...own, canView: false, eventCategory: 'class' } },
    ['This class is owned by another trainer'],
  ],
  ["the club's class of another trainer", { detail: { ...ofClub, eventCategory: 'class' } }, ['Unable to view class']],
  [
    "the club's class that they hold",
    { detail: { ...ofClub, eventCategory: 'class', trainerID: TARA } },
    shown('Appointment'),
  ],
  ["the club's appointment that they can't change", { detail: ofClub }, ['Unable to view appointment']],
  ['a member of the redesigned club', { as: 'clubClient', detail: ofClub }, shown('AppointmentScreenClient')],
])('opened from the calendar: %s', async (_, setting, said) => {
  expect((await follow(openCalendarAppointment('7', DAY), setting)).said).toEqual(said);
});

const type = { appointmentTypeID: 1, name: 'Yoga', isActive: true, appointmentSource: AppointmentSource.quillmoor };
const lesson = { ...type, eventCategory: 'class' as const };
const begun = ['REFRESH_APPOINTMENT_TYPE'];
const add = openAppointment({ date: DAY, eventCategory: 'class' });
test.each<[string, Action, Setting, string[]]>([
  ['the add menu', openAppointment({}), {}, ['OPEN_ADD_MENU']],
  ['the form', add, { types: [lesson] }, [...begun, 'APPOINTMENT_TYPE', 'Appointment appointment/new class']],
  [
    'the form at once where a type is known',
    add,
    { known: [lesson] },
    [...begun, 'Appointment appointment/new class', 'GET_APPOINTMENT_TYPE_LIST'],
  ],
  ['nothing over another screen', add, { types: [lesson], thenInFront: 'Profile' }, [...begun, 'APPOINTMENT_TYPE']],
  ['nothing without types', add, { types: [{ ...lesson, isActive: false }] }, [...begun, 'No class types']],
  ['nothing without an answer', add, {}, [...begun, 'Unable to fetch appointment types from server']],
])('a new appointment opens %s', async (_, action, setting, said) => {
  expect((await follow(action, setting)).said).toEqual(said);
});

test('a second press while the types are loading sends no second request', async () => {
  expect((await follow([add, add], { types: [lesson] })).sent).toHaveLength(1);
});

test('a push notification opens its tab, and a shared appointment the screen of its system', async () => {
  const push = await follow(openNotificationAppointment(7), { as: 'clubClient' });
  expect(push.said).toEqual([expect.stringMatching(/TAB/), ...shown('Appointment')]);
  const share = openAppointmentShareScreen({ threadID: 1, mentionsAvailable: false });
  expect((await follow(share)).said).toEqual([`${RouteNames.AppointmentShare} appointmentShare/1`]);
  expect((await follow(share, { as: 'clubClient' })).said).toEqual([
    `${RouteNames.XolAppointmentShare} appointmentShare/1`,
  ]);
  expect((await follow(openBasicMemberAppointment(DAY), { as: 'basicClient' })).said).toEqual(['OPEN_SUB_MENU']);
});

test('the types are loaded with the calendar for trainers only', async () => {
  expect((await follow(refreshCalendar(), { types: [lesson] })).said).toEqual(['APPOINTMENT_TYPE']);
  expect((await follow(refreshCalendar(), { as: 'clubClient', types: [lesson] })).sent).toEqual([]);
});

test('the types of appointments stay when those of classes are loaded, so that both can be added without a connection', async () => {
  const massage = { ...lesson, name: 'Massage', eventCategory: 'appointment' as const };
  const known = [massage, { ...lesson, name: 'Deleted class' }];
  expect((await follow(add, { known, types: [{ ...lesson, name: 'Spin' }] })).types).toEqual(['Massage', 'Spin']);
});

test("a client's height is loaded in the trainer's unit", async () => {
  const sent = fakeServer(({ url }) => ({ data: url.endsWith('getProfile') ? { usrProfile: [{ id: 11 }] } : {} }));
  const server = new RequestService('https://api.test');
  const middleware = createEpicMiddleware(
    servicesWith({
      goalService: new GoalService(server),
      trainerNoteService: new TrainerNoteService(server),
      Units,
      userService: new UserService(server),
    }),
  );
  const state = stateOf('trainer', { userSettings: { [TARA]: { unitBodystat: 'inches' } } });
  const store = createStore(() => state, applyMiddleware(middleware));
  middleware.run(clientInfoEpics);
  store.dispatch(getClientInfo(11));
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(sent.find(({ url }) => url.endsWith('getProfile'))?.body).toEqual({ userIDs: [11], unitBodystats: 'inches' });
});

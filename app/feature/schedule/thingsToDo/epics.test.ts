import { applyMiddleware, createStore } from 'redux';
import { of } from 'rxjs';
import { people, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { calendarUpdated, clearData } from '@/core/appEvents/actions';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { calendarUpdateByRange, refreshCalendar } from '@/feature/schedule/calendar/actions';
import { Calendar } from '@/feature/schedule/calendar/calendar';
import { getThingsToDoAction, setXolThingsTodo } from '@/feature/schedule/thingsToDo/actions';
import { getThingsToDoEpic, thingsToDoEpics } from '@/feature/schedule/thingsToDo/epics';

const userPrograms: any = { programs: {}, trainingPlans: { byUserProgramID: {}, byUserID: {} } };
const member = stateOf('clubClient', { userPrograms });

test("the days around the shown day are reloaded after a booking outside the calendar's range, until a sign-out", () => {
  const server: { date: string; items: object[] }[] = [];
  const services = servicesWith({
    Calendar,
    User,
    calendarService: { getCalendarData$: () => of({ calendar: [...server] }) } as any,
  });
  const shown: string[][] = [];
  const middleware = createEpicMiddleware(services);
  const store = createStore((state: any = member, action: Action) => {
    if (setXolThingsTodo.match(action)) shown.push(action.payload.data.map(({ date }) => date));
    return state;
  }, applyMiddleware(middleware));
  middleware.run(getThingsToDoEpic);

  const userid = people.clubClient.profile.id;
  store.dispatch(getThingsToDoAction({ userid, startDate: '2026-02-01', endDate: '2026-04-30' }));
  const booked = { id: 1, type: 'appointment', status: 'scheduled', createdBy: { id: userid }, detail: {} };
  server.push({ date: '2026-04-20', items: [booked] });
  store.dispatch(refreshCalendar());
  expect(shown).toEqual([[], ['2026-04-20']]);

  store.dispatch(clearData());
  store.dispatch(refreshCalendar());
  expect(shown).toHaveLength(2);
});

test('a distant day on the home screen is loaded again if a refresh has replaced it with a smaller range', () => {
  const services = servicesWith({ Calendar, User, calendarService: {} as any });
  const range = { startDate: '2026-03-01', endDate: '2026-03-21' };
  const sent: Action[] = [];
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    (state: any = { calendar: range, xolThingsTodo: { day: '2026-04-20' } }, action: Action) => {
      sent.push(action);
      return state;
    },
    applyMiddleware(middleware),
  );
  middleware.run(thingsToDoEpics);
  store.dispatch(calendarUpdated());
  expect(sent.filter(calendarUpdateByRange.match)).toMatchObject([{ payload: { startDate: range.startDate } }]);
});

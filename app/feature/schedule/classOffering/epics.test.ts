import { defer, EMPTY, of, Subject, throwError } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { inSessionOf, type PersonKey, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { fullRefreshApp } from '@/core/appState/actions';
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { reloadOpenScreens, showInfo } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { fetchCreditList } from '@/feature/purchases/sessionCredits/actions';
import { appt, removeAppt } from '@/feature/schedule/appointments/actions';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { calendarItemRead, showItemChange } from '@/feature/schedule/calendar/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import * as actions from '@/feature/schedule/classOffering/actions';
import { classOfferingEpics } from '@/feature/schedule/classOffering/epics';
import { classOfferingPaths } from '@/feature/schedule/classOffering/paths';
import { classOfferingReducer, persist } from '@/feature/schedule/classOffering/reducer';
import { ClassOfferingService } from '@/feature/schedule/classOffering/service';
import type { ClassOffering } from '@/feature/schedule/classOffering/types';

const offering = (appointmentID: number, startDate: string): ClassOffering => ({
  appointmentID,
  startDate,
  endDate: startDate,
  appointmentType: { appointmentTypeID: 2, name: 'Spin', duration: 60, eventCategory: 'class' },
  organizer: { firstName: 'Ada', lastName: 'Holt' },
  attendentsCount: 4,
  attendents: [],
});

type Answer = { classes: ClassOffering[]; received: number; total: number };

/** What is dispatched after the class with the id 1 was cancelled. */
const cancelled = [removeAppt([1]), showItemChange({ id: 1, type: CalendarItemType.Appointment }, null)];

const start = () => {
  const stream = new Subject<Action>();
  let classOffering = classOfferingReducer(undefined, { type: '' });
  const asked: { query: { start: number; startDate: string }; answers: Subject<Answer> }[] = [];
  const services: any = {
    Group,
    User,
    NavigationService: {
      selectors: {
        isScreenInRoutes: () => () => true,
        getSnapshot: () => undefined,
        mainTabsFocusedName: () => undefined,
      },
      whenOpen$: () => EMPTY,
    },
    classOfferingService: {
      classOfferingList$: (query: any) =>
        defer(() => {
          const answers = new Subject<Answer>();
          asked.push({ query, answers });
          return answers;
        }),
      getClassOffering$: () => throwError(() => new Error('Network Error')),
    },
  };
  const send = (action: Action) => {
    classOffering = classOfferingReducer(classOffering, action);
    stream.next(action);
  };
  const store = { getState: () => stateOf('fullClient', { classOffering }), dispatch: jest.fn() };
  classOfferingEpics(stream as any, store, services).subscribe(send);
  const give = (request: number, total: number, ...classes: ClassOffering[]) => {
    asked[request].answers.next({ classes, received: classes.length, total });
    asked[request].answers.complete();
  };
  return {
    send,
    asked,
    give,
    getSeeAll: () => classOffering.seeAll,
    getClass: (id: number) => classOffering.classDetails[id],
  };
};

test('a day that is split across two pages is listed once, and a refresh ignores the response of a pending page', () => {
  const { send, asked, give, getSeeAll } = start();
  send(actions.fetchSeeAllClassOffering());
  give(0, 4, offering(1, '2026-06-02 10:00:00'), offering(2, '2026-06-03 10:00:00'));
  send(actions.appendSeeAllClassOffering());
  send(actions.appendSeeAllClassOffering());
  expect(asked.map(({ query }) => query.start)).toEqual([0, 2]);
  expect(asked[1].query.startDate).toBe(asked[0].query.startDate);
  give(1, 4, offering(3, '2026-06-03 12:00:00'));
  expect(getSeeAll()).toMatchObject({
    hasMore: true,
    sections: [
      { localDate: '2026-06-02', ids: [1] },
      { localDate: '2026-06-03', ids: [2, 3] },
    ],
  });

  send(actions.appendSeeAllClassOffering());
  send(actions.fetchSeeAllClassOffering());
  give(2, 4, offering(4, '2026-06-04 12:00:00'));
  give(3, 1, offering(2, '2026-06-03 10:00:00'));
  expect(getSeeAll()).toMatchObject({ hasMore: false, sections: [{ localDate: '2026-06-03', ids: [2] }] });
});

test('rows of the home screen that failed to load are reloaded with the rest', () => {
  const { send, asked } = start();
  send(actions.fetchCarouselClassOffering('virtual'));
  asked[0].answers.error(new Error('lost'));
  send(reloadOpenScreens(true));
  expect(asked).toHaveLength(3);
});

test.each([actions.fetchCarouselClassOffering('virtual'), actions.fetchSeeAllClassOffering()])(
  'a class that was booked while a list is loading stays booked: $type',
  (load) => {
    const { send, give, getClass } = start();
    const free = offering(1, '2026-06-02 10:00:00');
    const booked = { ...free, isClientAlreadyBooked: true };
    send(load);
    // The class is loaded after its booking.
    send(actions.setClassOfferingDetailByID(1, booked));
    give(0, 1, free);
    expect(getClass(1)).toEqual(booked);
    give(1, 1, booked);
    expect(getClass(1)).toEqual(booked);
  },
);

test('a class that was cancelled while the list is loading stays free, even if it can’t be loaded again', () => {
  const { send, give, getClass } = start();
  const booked = { ...offering(1, '2026-06-02 10:00:00'), isClientAlreadyBooked: true };
  send(actions.setClassOfferingDetailByID(1, booked));
  send(actions.fetchSeeAllClassOffering());
  cancelled.forEach(send);
  give(0, 1, booked);
  expect(getClass(1).isClientAlreadyBooked).toBe(false);
});

test('after a restart, the reopened list of all classes is loaded', () => {
  const { send, asked } = start();
  send(fullRefreshApp());
  expect(asked).toHaveLength(1);
});

test('if the response of a booking is lost, the class is shown as booked and no error appears', async () => {
  const stream = new Subject<Action>();
  const seen: string[] = [];
  const services: any = {
    User,
    InfoBlock: { showBookedBlock: () => seen.push('booked') },
    NavigationService: {
      selectors: { currentScreenKey: () => '', currentScreenName: () => '', getSnapshot: () => undefined },
    },
    classOfferingService: new ClassOfferingService(new RequestService('https://api.test')),
  };
  const booked = { ...offering(1, '2026-06-02 10:00:00'), isClientAlreadyBooked: true };
  fakeServer(({ url }) => (url.endsWith(classOfferingPaths.selfBook) ? { status: 504 } : { data: booked }));
  const state = { ...stateOf('fullClient'), classOffering: { classDetails: { 1: booked } } };
  const store = { getState: () => state as unknown as RootState, dispatch: jest.fn() };
  classOfferingEpics(stream as any, store, services).subscribe(({ type }) => seen.push(type));
  stream.next(actions.selfBookClass(1));
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(seen).toContain('booked');
  expect(seen).not.toContain(showInfo.type);
});

test.each([
  ['a booked or cancelled class is shown so at once, because its reload may fail', false],
  ['a class that was booked for one client isn’t shown as booked for the client who was selected meanwhile', true],
])('%s', async (_, isOther) => {
  const stream = new Subject<Action>();
  const send = (action: Action) => {
    classOffering = classOfferingReducer(classOffering, action);
    stream.next(action);
  };
  const spin = offering(1, '2026-06-02 10:00:00');
  let classOffering = classOfferingReducer(undefined, actions.setClassOfferingDetailByID(1, spin));
  let client: PersonKey = 'fullClient';
  const response = new Subject<object>();
  const services: any = {
    User,
    InfoBlock: { showBookedBlock: () => undefined },
    NavigationService: {
      selectors: { currentScreenKey: () => '', currentScreenName: () => '', getSnapshot: () => undefined },
    },
    classOfferingService: { selfBookClass$: () => response, getClassOffering$: () => throwError(() => ({})) },
  };
  const store = {
    getState: () => inSessionOf(stateOf('trainer', { classOffering }), client),
    dispatch: jest.fn(),
  };
  classOfferingEpics(stream as any, store, services).subscribe(send);
  send(actions.selfBookClass(1));
  await new Promise((resolve) => setTimeout(resolve, 20));
  if (isOther) client = 'basicClient';
  response.next({});
  const isBooked = () => classOffering.classDetails[1].isClientAlreadyBooked ?? false;
  expect(isBooked()).toBe(!isOther);
  // The appointment couldn't be loaded. That doesn't cancel it.
  send(removeAppt([1]));
  expect(isBooked()).toBe(!isOther);
  cancelled.forEach(send);
  expect(isBooked()).toBe(false);
});

test('after a failed booking the credits are reloaded, because the client may have used the last one on another device', async () => {
  const stream = new Subject<Action>();
  const seen: Action[] = [];
  const selfBookClass$ = () => throwError(() => ({ response: { status: 406, data: { code: 0 } } }));
  const state = stateOf('fullClient', { classOffering: classOfferingReducer(undefined, { type: '' }) });
  const store = { getState: () => state, dispatch: jest.fn() };
  const NavigationService = { selectors: { currentScreenKey: () => 'offering/1' } };
  const services: any = { User, NavigationService, classOfferingService: { selfBookClass$ } };
  classOfferingEpics(stream as any, store, services).subscribe((one) => seen.push(one));
  stream.next(actions.selfBookClass(1));
  // The epic first checks the connection, which is asynchronous.
  await new Promise(setImmediate);
  expect(seen).toContainEqual(fetchCreditList());
});

test.each([
  ['opens with the stored data if there is no response', {}, actions.navigateClassOfferingDetail.type],
  ['shows an error if the server refuses it', { response: { status: 403, data: { code: 403 } } }, showInfo.type],
])('a class on the home screen %s', (_, failure, type) => {
  const stream = new Subject<Action>();
  const seen: string[] = [];
  const classOffering = classOfferingReducer(
    undefined,
    actions.setClassOfferingDetailByID(1, offering(1, '2026-06-02 10:00:00')),
  );
  const store = { getState: () => stateOf('fullClient', { classOffering }), dispatch: jest.fn() };
  const NavigationService = { selectors: { currentScreenKey: () => 'Main' } };
  const services: any = {
    User,
    NavigationService,
    classOfferingService: { getClassOffering$: () => throwError(() => failure) },
  };
  classOfferingEpics(stream as any, store, services).subscribe((one) => seen.push(one.type));
  stream.next(actions.openClassOfferingDetail(1));
  expect(seen.at(-1)).toBe(type);
});

test('after a restart, the list of all classes contains the stored days with their classes', async () => {
  const ids = Array.from({ length: 20 }, (_, day) => day + 1);
  const dayOf = (id: number) => `2026-06-${String(id).padStart(2, '0')}`;
  const details = Object.fromEntries(ids.map((id) => [id, offering(id, `${dayOf(id)} 10:00:00`)]));
  const sections = ids.map((id) => ({ localDate: dayOf(id), ids: [id] }));
  const state = classOfferingReducer(undefined, actions.setSeeAllClassOffering({ sections, hasMore: false }, details));
  const { seeAll, classDetails } = (await afterRestart(persist, state)) ?? {};
  expect(seeAll).toMatchObject({ hasMore: true, sections: sections.slice(0, 14) });
  expect(Object.keys(classDetails)).toHaveLength(14);
});

test('a moved or cancelled class is updated everywhere', () => {
  const stream = new Subject<Action>();
  let classOffering = classOfferingReducer(undefined, { type: '' });
  const before = { ...offering(1, '2026-06-02 10:00:00'), isClientAlreadyBooked: true };
  const moved = { ...before, startDate: '2026-06-03 10:00:00' };
  const getClassOffering$ = jest
    .fn()
    .mockReturnValueOnce(of(moved))
    .mockReturnValueOnce(throwError(() => ({ response: { data: { code: 404 } } })));
  const seen: Action[] = [];
  const send = (action: Action) => {
    seen.push(action);
    classOffering = classOfferingReducer(classOffering, action);
    stream.next(action);
  };
  const store = { getState: () => stateOf('fullClient', { classOffering }), dispatch: jest.fn() };
  classOfferingEpics(stream as any, store, {
    Group,
    User,
    classOfferingService: { getClassOffering$ },
  } as any).subscribe(send);
  send(actions.setClassOfferingDetailByID(1, before));
  const read = (startDate: string) => appt({ id: 1, userID: 5, startDate, endDate: startDate } as Appointment);
  send(read(formatDateToLocal(before.startDate)));
  expect(getClassOffering$).not.toHaveBeenCalled();
  send(read(formatDateToLocal(moved.startDate)));
  expect(classOffering.classDetails[1]).toBe(moved);

  send(removeAppt([1]));
  expect(classOffering.classDetails).toEqual({});
  expect(seen).toContainEqual(calendarItemRead({ id: 1, type: 'appointment' }, null));
  expect(getClassOffering$).toHaveBeenCalledTimes(2);
});

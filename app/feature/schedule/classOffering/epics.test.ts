import { EMPTY, of, Subject, throwError } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { stateOf } from '@/common/testing/people';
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
import { calendarItemRead } from '@/feature/schedule/calendar/actions';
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
      classOfferingList$: (query: any) => {
        const answers = new Subject<Answer>();
        asked.push({ query, answers });
        return answers;
      },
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
  return { send, asked, give, getSeeAll: () => classOffering.seeAll };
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

import { of, Subject } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { deletePhoto, movePhoto, photosDeleted, photosList, schedulePhoto } from '@/feature/progress/photos/actions';
import { photoKind } from '@/feature/progress/photos/calendarKind';
import { photosEpics } from '@/feature/progress/photos/epics';
import { photosReducer } from '@/feature/progress/photos/reducer';
import { PhotoService } from '@/feature/progress/photos/service';
import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';
import { ReminderService } from '@/feature/schedule/reminders/service';
import { network } from '@/platform/network/network';

const { Photo, ReminderPhoto } = CalendarItemType;
const series = { front: 31, back: 33 };

const rows = {
  calendar: { data: [{ date: '2024-03-02', items: [{ id: 31, type: Photo, detail: series }] }] },
  xolThingsTodo: { xolThingsTodoData: [] },
} as object;

const run = async (action: Action) => {
  const days = [{ date: '2024-03-02', ...series }];
  const sent = fakeServer(({ url }) => ({ data: url.includes('List') ? { photos: days } : { data: days } }));
  const service = new RequestService('https://api.test');
  const services: any = {
    calendarService: {
      getCalendarData$: () => of({ calendar: [] }),
      getDay$: () => of({ items: [{ id: 31, type: Photo }] }),
    },
    InfoBlock: { showAddedBlock: jest.fn(), showDeletedBlock: jest.fn() },
    NavigationService: { selectors: { currentScreenKey: () => 'Main' } },
    PhotoService: new PhotoService(service),
    ReminderService: new ReminderService(service),
    User,
  };
  const actions = new Subject<Action>();
  const answers: string[] = [];
  let photos = photosReducer(undefined, photosList(11, [...days, { date: '2024-03-01', front: 21 }]));
  photosEpics(actions as any, { getState: () => stateOf('fullClient', rows), dispatch: jest.fn() }, services).subscribe(
    (answer) => {
      answers.push(answer.type);
      if (photosDeleted.match(answer)) photos = photosReducer(photos, answer);
    },
  );
  actions.next(action);
  await jest.advanceTimersByTimeAsync(100);
  const changes = sent.filter(({ url }) => !url.includes('List'));
  return {
    answers,
    photos: photos.days[11],
    sent: changes.map(({ url, body }) => [url.replace('https://api.test/', ''), body]),
  };
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-03-05T18:20:07') });
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
});

const item = { id: '31', type: Photo, date: '2024-03-02', newDate: '2024-03-04', showInfoBlock: false };
const plan = { ...item, id: '9', type: ReminderPhoto, newDate: '2024-03-20' };

test('taken photos can’t be moved to a future day, planned ones can', async () => {
  const refused = await run(movePhoto({ ...item, newDate: '2024-03-06' }));
  expect(refused).toMatchObject({ answers: ['MOVE_CALENDAR_ITEM', 'CALENDAR_FORCE_UPDATE', 'SHOW_INFO'], sent: [] });

  expect((await run(movePhoto(item))).sent).toEqual([['photos/move', { firstPhotoID: 31, date: '2024-03-04' }]]);
  expect((await run(movePhoto(plan))).sent).toEqual([['reminder/set', { userid: 11, id: 9, date: '2024-03-20' }]]);
});

test('a moved item replaces the photos of the new day, which are deleted last and by their own ids', async () => {
  const taken = { id: 31, type: Photo, detail: series } as CalendarItem;
  const { answers, sent } = await run(movePhoto(plan, taken));
  expect(sent).toEqual([
    ['reminder/set', { userid: 11, id: 9, date: '2024-03-20' }],
    ['photos/delete', { userid: 11, photoid: [31, 33] }],
  ]);
  expect(answers.filter((type) => type === 'REFRESH_CALENDAR')).toHaveLength(1);
});

test('a deletion in the calendar deletes the photos that it shows, and keeps those added since', async () => {
  const shown = { id: 31, type: Photo, detail: { front: 31 } };
  const state = { calendar: { data: [{ date: '2024-03-02', items: [shown] }] } } as unknown as RootState;
  const { sent } = await run(photoKind.remove!({ id: 31, type: Photo, date: '2024-03-02' }, 'ClientCalendar', state));
  expect(sent.at(-1)).toEqual(['photos/delete', { userid: 11, photoid: [31] }]);
});

test('deleted photos disappear before the reload, and a day disappears with its last photo', async () => {
  const remove = async (id: number) => (await run(deletePhoto(id, Photo))).photos;
  const [day, older] = [
    { date: '2024-03-02', ...series },
    { date: '2024-03-01', front: 21 },
  ];
  expect(await remove(33)).toEqual([{ date: day.date, front: 31 }, older]);
  expect(await remove(21)).toEqual([day]);
});

test('photos are planned on each of the days', async () => {
  const { answers, sent } = await run(schedulePhoto(['2024-03-07', '2024-03-09']));
  const planned = { userid: 11, type: ReminderPhoto };
  expect(sent).toEqual([
    ['reminder/add', { ...planned, date: '2024-03-07' }],
    ['reminder/add', { ...planned, date: '2024-03-09' }],
  ]);
  expect(answers).toContain('REFRESH_CALENDAR');
});

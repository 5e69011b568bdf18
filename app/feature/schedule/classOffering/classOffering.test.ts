import { setCarouselClassOffering, setSeeAllClassOffering } from '@/feature/schedule/classOffering/actions';
import { classOfferingReducer } from '@/feature/schedule/classOffering/reducer';
import {
  classDetailsById,
  getClassStatus,
  getObstacle,
  getSelfBookErrorMessage,
} from '@/feature/schedule/classOffering/rules';
import type { ClassOffering } from '@/feature/schedule/classOffering/types';

const now = new Date('2026-06-02T10:00:00Z');
const inHours = (hours: number) =>
  new Date(now.getTime() + hours * 3_600_000).toISOString().replace('T', ' ').slice(0, 19);

const build = (hours: number, changes: Partial<ClassOffering> = {}): ClassOffering => ({
  appointmentID: 1,
  startDate: inHours(hours),
  endDate: inHours(hours + 1),
  appointmentType: { appointmentTypeID: 2, name: 'Spin', duration: 60, numberOfAttendees: 10, eventCategory: 'class' },
  organizer: { firstName: 'Ada', lastName: 'Holt' },
  attendentsCount: 4,
  attendents: [],
  ...changes,
});
const window = { maxDays: 14, minHours: 2 };
const noLimit = { maxDays: 0, minHours: 0 };

test.each([
  ['free', build(24), window, 'BOOK_AVAILABLE', null],
  [
    'full, but booked by the client',
    build(24, { isClientAlreadyBooked: true, attendentsCount: 10 }),
    window,
    'IS_BOOKED',
    'No more free slots.',
  ],
  ['full', build(24, { attendentsCount: 10 }), window, 'CLASS_FULL', 'No more free slots.'],
  ['started', build(-0.5), noLimit, 'BOOK_UNAVAILABLE', 'The time for booking this class has passed.'],
  ['too late to book', build(1), window, 'BOOK_UNAVAILABLE', 'The time for booking this class has passed.'],
  [
    'too early to book',
    build(15 * 24),
    window,
    'BOOK_UNAVAILABLE',
    'This class is available for booking 2 weeks in advance.',
  ],
  ['no limits', build(400 * 24), noLimit, 'BOOK_AVAILABLE', null],
  ['no limits, shortly before the start', build(0.1), noLimit, 'BOOK_AVAILABLE', null],
])('the status of a class: %s', (_, offering, limits, status, obstacle) => {
  expect(getClassStatus(offering, limits, now)).toBe(status);
  expect(getObstacle(offering, limits, now)).toBe(obstacle);
});

test.each([
  [2106, /purchase more sessions/],
  [404, /has been canceled/],
  [2105, /^Something went wrong/],
  [undefined, /^Something went wrong/],
])('the error code %s is explained', (code, text) => {
  expect(getSelfBookErrorMessage(code)).toMatch(text);
});

test("a page of the full list doesn't remove the classes of the home screen", () => {
  const details = classDetailsById([build(1)]);
  const first = classOfferingReducer(undefined, setCarouselClassOffering('virtual', [1], details, true));
  const second = classOfferingReducer(
    first,
    setSeeAllClassOffering({ hasMore: false }, { 2: build(2, { appointmentID: 2 }) }),
  );
  expect(Object.keys(second.classDetails)).toEqual(['1', '2']);
  expect(second.virtual).toMatchObject({ ids: [1], hasMore: true });
  expect(second.inPerson.ids).toEqual([]);
});

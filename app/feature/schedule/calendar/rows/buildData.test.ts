import { type PersonKey, stateOf } from '@/common/testing/people';
import { buildData } from '@/feature/schedule/calendar/rows/buildData';
import { createCalendarBuilder } from '@/feature/schedule/calendar/rows/builder';
import type { CalendarRow } from '@/feature/schedule/calendar/rows/types';
import type { CalendarItem, CalendarState } from '@/feature/schedule/calendar/types';

const [TODAY, TOMORROW] = ['2024-03-06', '2024-03-07'];
const TARA = 5;

const itemOf = (type: string, id: number, more: object = {}) =>
  ({ id, type, status: 'scheduled', fromProgram: false, createdBy: { id: TARA }, detail: {}, ...more }) as CalendarItem;

const rowsOf = (key: PersonKey, items: CalendarItem[] = [], range = { startDate: TODAY, endDate: TOMORROW }) => {
  const calendar = { data: [{ date: TODAY, items }], ...range } as CalendarState;
  return buildData(createCalendarBuilder(), false)(stateOf(key, { calendar }));
};
const itemsIn = (rows: CalendarRow[]) => rows.flatMap((row) => (row.type === 'header' ? [] : [row]));
const textsOf = (item: CalendarItem) =>
  itemsIn(rowsOf('fullClient', [item]))[0].subtitle.map((part) => (typeof part === 'string' ? part : part.text));

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-03-06T18:20:07') });
});

test('each day has a header, followed by its items in order', () => {
  const weeks = rowsOf('fullClient', [], { startDate: '', endDate: '' });
  expect(weeks).toHaveLength(21);
  expect(weeks[0]).toMatchObject({ id: '20240226', day: 'Monday', isMonday: true, isToday: false, empty: true });

  const rows = rowsOf('fullClient', [
    itemOf('bodyStat', 3),
    itemOf('habit', 2, { sort: 2 }),
    itemOf('fms', 1, { sort: 1 }),
  ]);
  expect(rows.map(({ type, id }) => `${type} ${id}`)).toEqual([
    'header 20240306',
    'fms 1',
    'habit 2',
    'bodyStat 3',
    'header 20240307',
  ]);
  expect(itemsIn(rows).map(({ showDivider }) => showDivider)).toEqual([true, true, false]);
  expect(rows[0]).toMatchObject({ isToday: true, empty: false });
});

test.each<[string, string, object, string[]]>([
  [
    'the nutrition of the day',
    'nutrition',
    { detail: { calories: 1534.5, proteinGrams: 120.2, fatGrams: 55.5 } },
    ['1535 Cals, Protein 120g, Carbs 0g, Fat 56g'],
  ],
  ['a day without nutrition', 'nutrition', { status: 'tracked' }, []],
  [
    'a target',
    'cardio',
    { detail: { exerciseID: 137, targetDetail: { type: 1, distance: 5, zone: 3 } } },
    ['Running for 5 mi in HR Zone 3.'],
  ],
  [
    "a target as the trainer's text",
    'cardio',
    { detail: { exerciseID: 137, targetDetail: { type: 10, text: 'Easy' } } },
    ['Easy'],
  ],
  [
    'the results of a workout',
    'workoutRegular',
    { status: 'tracked', detail: { rpe: 7 }, numberOfComments: 2 },
    ['Completed.', '7/10', '2'],
  ],
  ['that a form was completed', 'customForm', { status: 'tracked' }, ['Completed.']],
])('a row shows %s', (_what, type, more, texts) => {
  expect(textsOf(itemOf(type, 1, more))).toEqual(texts);
});

test('stored items of an unknown type are skipped', () => {
  const rows = rowsOf('fullClient', [itemOf('moonPhase', 1), itemOf('habit', 2)]);
  expect(itemsIn(rows)).toMatchObject([{ id: '2', showDivider: false }]);
});

test('a row offers only the actions that the user is allowed to do', () => {
  const items = [
    itemOf('workoutRegular', 1),
    itemOf('cardio', 2, { createdBy: { id: 11 } }),
    itemOf('habit', 3, { fromProgram: true }),
    itemOf('customForm', 4),
    itemOf('reminderPhoto', 5),
  ];
  const deletable = (key: PersonKey) =>
    itemsIn(rowsOf(key, items))
      .filter(({ deleteOptions: { visible = true, disabled = false } = {} }) => visible && !disabled)
      .map(({ id }) => id);
  expect(deletable('fullClient')).toEqual(['2', '5']);
  expect(deletable('trainer')).toEqual(['1', '2', '4', '5']);

  const basic = rowsOf('basicClient', items);
  expect(basic.map(({ type }) => type)).toEqual(['header', 'reminderPhoto', 'header']);
});

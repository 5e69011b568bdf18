import { marksOf } from '@/feature/progress/habits/components/MonthCalendar';
import { format } from '@/feature/progress/habits/habitRequest';
import { generateMonthsFromStartEnd, splitItemsIntoKeys } from '@/feature/progress/habits/months';
import { numberBlocks, parseRichText, splitIntoSpans } from '@/feature/progress/habits/richText';
import { displayDays } from '@/feature/progress/habits/schedule';
import { buildLibrarySections, buildMasterSections } from '@/feature/progress/habits/sections';
import type { DayOfWeek, HabitDailyItem } from '@/feature/progress/habits/types';

const nothing = { carbs: null, protein: null, fat: null, veggies: null };
const portion = { numberOfMeals: 4, showHandPortionGuide: false, protein: 3 };

test.each([
  ['a man’s protein', { type: 'eatProtein', gender: 'male' }, { ...nothing, protein: 2 }],
  ['a woman’s protein', { type: 'eatProtein', gender: 'female' }, { ...nothing, protein: 1 }],
  [
    'a whole meal, if the sex isn’t known',
    { type: 'followPortionGuide' },
    { carbs: 2, protein: 2, fat: 2, veggies: 2 },
  ],
  [
    'amounts that the user has chosen before',
    { type: 'eatProtein', gender: 'female', habitsDetail: { nutritionPortion: portion } },
    { ...nothing, ...portion },
  ],
])('a request contains the initial portions: %s', (_name, values, expected) => {
  const { nutritionPortion } = format({ userID: 11, ...values }).habitsDetail;
  expect(nutritionPortion).toEqual({ numberOfMeals: 0, showHandPortionGuide: true, ...expected });
});

test('a day with several entries is done if the habit was practised once', () => {
  jest.useFakeTimers({ now: new Date('2026-09-05T12:00:00') });
  const item = (date: string, status: 'tracked' | 'scheduled') => ({ date, status }) as HabitDailyItem;
  const days = [
    item('2026-09-01', 'tracked'),
    item('2026-09-01', 'scheduled'),
    item('2026-09-02', 'scheduled'),
    item('2026-09-05', 'scheduled'),
  ];
  const loaded = splitItemsIntoKeys({ startDate: '2026-09-01', endDate: '2026-09-30' }, days)['2026-09'];
  // Without a connection, it isn't known whether the habit was practised since the last load.
  jest.setSystemTime(new Date('2026-09-07T12:00:00'));
  expect(marksOf(loaded)).toEqual({ '2026-09-01': 'tracked', '2026-09-02': 'missed', '2026-09-05': 'scheduled' });
});

test('a request gets a default schedule, and no portions for habits without them', () => {
  jest.useFakeTimers({ now: new Date('2026-09-05T23:30:00') });
  const values = { userID: 11, habitsDetail: { nutritionPortion: portion } };
  expect(format({ ...values, type: 'customHabit', name: ' Sit up  ' })).toMatchObject({
    name: 'Sit up',
    startDate: '2026-09-05',
    duration: 3,
    repeatDetail: { dayOfWeeks: expect.objectContaining({ length: 7 }) },
    habitsDetail: { nutritionPortion: null },
  });
  expect(format({ ...values, type: 'journal' }).name).toBe('Journal');
});

test.each<[string, string]>([
  ['', ''],
  ['sunday', 'Sunday'],
  ['sunday saturday', 'Weekends'],
  ['friday monday tuesday wednesday thursday', 'Weekdays'],
  ['monday tuesday wednesday thursday saturday', 'M, T, W, T, S'],
  ['sunday monday', 'M, S'],
  ['monday tuesday wednesday thursday friday saturday sunday', 'Everyday'],
])('the days "%s" are shown as "%s"', (days, text) => {
  expect(displayDays(days.split(' ') as DayOfWeek[])).toBe(text);
});

test('days are grouped by month, also in a time zone where a day begins at one o’clock', () => {
  const range = { startDate: '2026-08-31', endDate: '2026-10-01' };
  const days = ['2026-08-31', '2026-09-01', '2026-09-06', '2026-10-01'].map((date) => ({ date }) as HabitDailyItem);
  expect(generateMonthsFromStartEnd(range)).toEqual(['2026-08', '2026-09', '2026-10']);
  expect(Object.values(splitItemsIntoKeys(range, days)).map((month) => month.length)).toEqual([1, 2, 1]);
  expect(splitItemsIntoKeys(range, [])).toEqual({ '2026-08': [], '2026-09': [], '2026-10': [] });
});

test('the business’s habits are grouped by tag, separately from built-in ones with the same title', () => {
  const sleep = { id: 12, name: 'Sleep' };
  const sections = [
    ...buildMasterSections([
      { customTypeID: 1, name: 'Thank somebody' },
      { customTypeID: 2, name: 'Nap', tag: sleep },
      { customTypeID: 3, name: 'Roll', tag: { id: 5, name: 'Recovery' } },
      { customTypeID: 4, name: 'Snooze', tag: { ...sleep, name: 'Rest' } },
    ]),
    ...buildLibrarySections({ showSystemHabitsLibrary: true, showSystemHabitsSleep: true }),
  ];
  expect(sections.map(({ title, rows }) => [title, rows.length])).toEqual([
    ['RECOVERY', 1],
    ['SLEEP', 2],
    ['MASTER CUSTOM HABITS', 1],
    ['SLEEP', 2],
  ]);
  expect(new Set(sections.map(({ key }) => key)).size).toBe(4);
  expect(buildLibrarySections({ showSystemHabitsSleep: true })).toEqual([]);
});

test('a text is split where its style or link changes, and unsafe links are removed', () => {
  const entityMap = { 0: { data: { url: 'https://a.example' } }, 1: { data: { url: ' javascript:alert(1)' } } };
  const block = {
    type: 'unstyled',
    text: 'Go on, now',
    inlineStyleRanges: [{ offset: 0, length: 5, style: 'BOLD' }],
    entityRanges: [
      { offset: 3, length: 2, key: 0 },
      { offset: 7, length: 3, key: 1 },
    ],
  };
  expect(splitIntoSpans(block, entityMap)).toEqual([
    { text: 'Go ', styles: ['BOLD'] },
    { text: 'on', styles: ['BOLD'], url: 'https://a.example' },
    { text: ', ', styles: [] },
    { text: 'now', styles: [] },
  ]);
  expect(['{', '{}', 'null'].map(parseRichText)).toEqual([undefined, undefined, undefined]);
});

test('a text with missing fields is shown as far as possible, and its lists are numbered', () => {
  const item = { type: 'ordered-list-item', text: 'Sit', inlineStyleRanges: null, data: null };
  const blocks = [
    item,
    { ...item, depth: 1 },
    item,
    { type: 'atomic', text: null },
    { ...item, type: 'unstyled' },
    item,
  ];
  const document = parseRichText(JSON.stringify({ blocks, entityMap: null }));
  expect(document?.blocks.map((block) => splitIntoSpans(block, document.entityMap).length)).toEqual([1, 1, 1, 1, 1]);
  expect(numberBlocks(document?.blocks ?? [])).toEqual(['1.', '1.', '2.', undefined, '1.']);
});

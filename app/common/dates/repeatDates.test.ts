import { PrepareDateWithRepeatOption } from '@/common/dates/repeatDates';

const none = { repeat: 0, every: 0, forNext: 1, repeatOn: [], repeatFor: 0, displayOptions: [] };

test.each([
  ['nothing', {}, '2024-01-10', []],
  ['weekly on no weekday', { repeat: 1, repeatFor: 4 }, '2024-01-10', []],
  [
    'weekly, weekdays that have passed from the next week on',
    { repeat: 1, repeatOn: [1, 3, 5], repeatFor: 1 },
    '2024-01-10',
    ['01-15', '01-10', '01-12', '01-22', '01-17', '01-19'],
  ],
  [
    'every second week',
    { repeat: 1, every: 1, repeatOn: [2], repeatFor: 4 },
    '2024-01-10',
    ['01-16', '01-30', '02-13'],
  ],
  ['monthly on the 15th, which has passed', { repeat: 2, every: 14 }, '2024-01-20', ['02-15', '03-15', '04-15']],
  ['monthly on the 15th, which is to come', { repeat: 2, every: 14 }, '2024-01-10', ['01-15', '02-15', '03-15']],
  ['monthly on the 31st', { repeat: 2, every: 30 }, '2024-01-31', ['01-31', '02-29', '03-31']],
  ['monthly on a 31st that is to come', { repeat: 2, every: 30 }, '2024-01-10', ['01-31', '02-29', '03-31']],
  ['first Monday, in the first week', { repeat: 3, every: 1 }, '2024-01-05', ['01-01', '02-05', '03-04']],
  ['first Monday, later on', { repeat: 3, every: 1 }, '2024-01-10', ['02-05', '03-04', '04-01']],
  [
    'first Monday, from a day that not all months have',
    { repeat: 3, every: 1 },
    '2024-01-31',
    ['02-05', '03-04', '04-01'],
  ],
  ['last Friday, to come', { repeat: 3, every: 12 }, '2024-01-10', ['01-26', '02-23', '03-29']],
  ['last Friday, passed', { repeat: 3, every: 12 }, '2024-01-29', ['02-23', '03-29', '04-26']],
])('%s', (_, options, start, days) => {
  expect(PrepareDateWithRepeatOption({ ...none, ...options }, start)).toEqual(days.map((day) => `2024-${day}`));
});

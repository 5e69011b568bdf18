import { screen } from '@testing-library/react-native';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { buildAccomplishmentStatData } from '@/feature/progress/accomplishments/badgeData';
import { badgeFontSize, mediumBadgeFontSize } from '@/feature/progress/accomplishments/components/AccomplishmentBadge';
import { BadgePanel, calculateItemsFit } from '@/feature/progress/accomplishments/components/BadgePanel';
import { formatAccomplishmentItem } from '@/feature/progress/accomplishments/formatAccomplishment';
import type { AccomplishmentRecord } from '@/feature/progress/accomplishments/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

const format = formatAccomplishmentItem({ unitWeight: 'lbs', unitDistance: 'miles' });
const { cycling, general, rowing, running, yoga } = CardioTypes;
const hours = (milestoneValue: number) => ({ type: 'time', milestoneValue }) as const;

const records: [AccomplishmentRecord['type'], object | undefined, string, string][] = [
  [
    'weightGoal',
    { startWeight: 200, currentWeight: 187.456, goalWeight: 185 },
    'Hit your goal weight!',
    'You lost 12.54 lbs ',
  ],
  [
    'weightGoal',
    { startWeight: 60, currentWeight: 62, goalWeight: 60, unit: 'kg' },
    'Hit your goal weight!',
    'You gained 2 kg in mass',
  ],
  ['weightGoal', {}, 'Hit your goal weight!', 'You gained 0 lbs in mass'],
  ['textGoal', {}, 'Hit your goal!', 'Completed '],
  ['cardioMilestone', { exerciseID: yoga, milestone: hours(7200) }, 'Milestone Yoga', 'You did yoga for 2 hours'],
  [
    'cardioMilestone',
    { exerciseID: running, milestone: { milestoneValue: 50 } },
    'Milestone Running',
    'You ran for 50 miles',
  ],
  [
    'cardioMilestone',
    { exerciseID: rowing, milestone: { milestoneValue: 5 }, unit: 'miles' },
    'Milestone Rowing',
    'You rowed for 5 km',
  ],
  ['workoutMilestone', {}, '1st workout ever!', 'Congratulations!'],
  ['workoutMilestone', { totalFinished: 1 }, '1st workout ever!', 'You’re off to a great start!'],
  ['workoutMilestone', { totalFinished: 2 }, '2 workouts complete!', 'Congratulations!'],
  ['workoutMilestone', { totalFinished: 250 }, '250 workouts complete!', 'Keep up the great work! '],
  ['habit', { name: 'Journal' }, 'You are on a winning streak!', 'Did 0 day of Journal!'],
  ['habit', { name: 'Journal', streak: 2 }, 'You are on a winning streak!', 'Did 2 days of Journal!'],
  [
    'brokenRecord',
    { recordKind: 'maxDistance', value: 6.2, exerciseID: running },
    'New personal best!',
    'Longest run: 6.2 miles',
  ],
  [
    'brokenRecord',
    { recordKind: 'oneRepMax', value: 220, unit: 'lbs', name: 'Deadlift' },
    'New personal best!',
    'Deadlift, 1 rep max: 220 lbs',
  ],
  ['brokenRecord', { recordKind: 'of a newer version', name: 'Deadlift' }, 'New personal best!', 'Deadlift'],
  ['brokenRecord', undefined, 'New personal best!', ''],
];

test.each(records)('an accomplishment of the type %s with %j', (type, data, title, description) => {
  const record = { accomplishmentID: 1, type, dateTime: '2026-03-05 10:00:00', data } as AccomplishmentRecord;
  expect(format(record)).toMatchObject({ type, title, description });
});

test.each([
  ['maxSpeed', {}, { icon: 'fastestRun', title: 'Fastest activity' }],
  ['maxDistance', { exerciseID: cycling }, { icon: 'longestRun', title: 'Longest ride' }],
  ['habit', { streak: 7 }, { icon: 'habitsStreaks' }],
  ['habit', { streak: 7, name: 'Journal' }, { icon: 'habitsStreaks', title: 'Journal', streak: 7 }],
  ['cardioMilestone', {}, { icon: 'cardioMilestone', itemID: general }],
  [
    'cardioMilestone',
    { exerciseID: yoga, name: 'Yoga', milestone: hours(5400) },
    { icon: 'cardioMilestone', title: 'Yoga', total: 1.5, itemID: yoga },
  ],
  ['of a newer version', { name: 'Anything' }, { icon: 'goalHit' }],
])('a badge of the type %s with %j', (kind, stat, badge) => {
  expect(buildAccomplishmentStatData(kind, stat)).toEqual(badge);
});

test('a number with more digits gets a smaller font, and a panel shows as many badges as fit', () => {
  const values = [99, 100, 999, 1000];
  expect(values.map((value) => badgeFontSize.size(value, false))).toEqual([31, 27, 27, 20]);
  expect(values.map((value) => mediumBadgeFontSize.size(value, true))).toEqual([36, 30, 30, 24]);
  expect(calculateItemsFit(375)).toBe(4);
});

test('the panel shows a message if there are no badges', () => {
  const stat = { accomplishmentID: 1, type: 'workoutMilestone', totalFinished: 25 };
  renderIn(<BadgePanel accomplishmentStats={{ inProgress: false }} onBadgeBoard={jest.fn()} />);
  screen.getByText('No badges yet');
  screen.rerender(<BadgePanel accomplishmentStats={{ stats: [stat], total: 1 }} onBadgeBoard={jest.fn()} />);
  screen.getByLabelText('Workouts, 25');
  expect(screen.queryByText('No badges yet')).toBeNull();
});

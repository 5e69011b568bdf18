/*
 * Checks which targets can be chosen for a cardio activity and how a chosen target reads. The
 * first table joins the titles of the choices, so it also fixes their order. The second goes from
 * an activity, a unit and a stored target to the title. The remaining tests cover heart rate zones
 * and gaps in the names and icons.
 */
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { calendarIcons } from '@/common/workouts/cardioImages';
import { getTargetDetailData, getTargetDetailList } from '@/common/workouts/cardioTargets';
import { type TargetDetail, TargetTypes } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';

const { cycling, general, rowing, running, swimming, yoga } = CardioTypes;
const { DISTANCE_HEART_TYPE, DISTANCE_TYPE, NONE_TYPE, TEXT_TYPE, TIME_TYPE } = TargetTypes;

// A part of an interval workout, an unknown ID and `general` offer text to anyone but no distance.
// For the other activities here, text needs both a distance and a trainer, which is why yoga lacks
// it even for a trainer.
test.each<[string, Parameters<typeof getTargetDetailList>[0], string]>([
  ['a client', { exerciseID: running }, 'Distance, Time, None'],
  [
    'a trainer on a past day',
    { exerciseID: running, isTrainer: true, isScheduledPast: true },
    'Distance, Time, Type my own, Complete with no target, None',
  ],
  ['an activity without a distance', { exerciseID: yoga, isTrainer: true }, 'Time, None'],
  ['any other activity', { exerciseID: general }, 'Time, Type my own, None'],
  ['an exercise of the trainer’s own', { exerciseID: 999_999 }, 'Time, Type my own, None'],
  ['a part of an interval workout', { exerciseID: cycling, isInterval: true }, 'Time, Type my own, None'],
])('the available targets for %s', (_, activity, expected) => {
  expect(
    getTargetDetailList(activity)
      .map(({ title }) => title)
      .join(', '),
  ).toBe(expected);
});

// The distance is converted before it is shown: 0.5 km of rowing becomes 500 m. A target's own
// `distanceUnit` wins over the user's unit, so 5 km stays 5 km for a user with miles. The last
// three rows have no value that their type can show, so the title is empty.
test.each<[number, 'km' | 'miles', TargetDetail, string]>([
  [running, 'miles', { type: DISTANCE_TYPE, distance: 1 }, 'Running for 1 mile'],
  [running, 'miles', { type: DISTANCE_TYPE, distance: 2 }, 'Running for 2 mi'],
  [running, 'miles', { type: DISTANCE_TYPE, distance: 5, distanceUnit: 'km' }, 'Running for 5 km'],
  [rowing, 'km', { type: DISTANCE_TYPE, distance: 0.5 }, 'Rowing for 500 m'],
  [swimming, 'miles', { type: DISTANCE_TYPE, distance: 1 }, 'Swimming for 1609 m'],
  [999_999, 'km', { type: TIME_TYPE, time: 90 }, 'General cardio for 1:30'],
  [running, 'km', { type: TEXT_TYPE, text: 'Find the lake' }, 'Find the lake'],
  [running, 'km', { type: NONE_TYPE }, ''],
  [running, 'km', { type: DISTANCE_TYPE }, ''],
  [running, 'km', { type: TIME_TYPE, distance: 5 }, ''],
])('for activity %i in %s, the target %j is shown as "%s"', (exerciseID, unitDistance, stats, title) => {
  expect(getTargetDetailData({ stats, unitDistance, exerciseID }).title).toBe(title);
});

test("a target heart rate is calculated from the user's age, or shown as a zone without it", () => {
  const stats = { type: DISTANCE_HEART_TYPE, distance: 5, zone: 5 };
  const read = (userAge?: number) => getTargetDetailData({ stats, unitDistance: 'km', userAge, shortTitle: true });
  // The range matches 90% to 100% of 220 minus the age: 220 - 40 = 180, and 0.9 x 180 = 162.
  expect(read(40)).toEqual({ title: '5 km', zone: '162-180 bpm' });
  expect(read()).toEqual({ title: '5 km', zone: 'HR Zone 5' });
});

test('every activity has a name and an icon', () => {
  // An ID without a name or an icon drops out here, so the count below falls short. Adding an
  // activity changes the count too.
  const known = Object.values(CardioTypes).filter((id) => strings.cardioActivityTitleNames[id] && calendarIcons[id]);
  expect(known).toHaveLength(46);
});

import { CardioTypes } from '@/common/workouts/cardioActivities';
import { getActivities } from '@/feature/community/timeline/rows';
import { type ActivityData, activityTypes as types } from '@/feature/community/timeline/types';

const units = { unitWeight: 'kg', unitDistance: 'km', unitBodystats: 'cm', unitPressure: 'mmHg' } as const;
const clara = { id: 7, firstName: 'Clara', lastName: 'Hill' };
const legs = { id: 42, name: ' Leg day ', rpe: null };

const read = (type: string, data: ActivityData) =>
  getActivities([{ id: 1, type, data, user: clara, date: '2026-03-02 10:00:00' }], units);
/** Links are in brackets. */
const say = (type: string, data: ActivityData) =>
  read(type, data).map(({ message }) =>
    message.map((one) => (typeof one === 'string' ? one : one.value.replace(/^(.*?)([\s.,]*)$/, '[$1]$2'))).join(''),
  );

const fitbit = { connectedApp: 'fitbit' };
const plan = { name: 'Coaching', type: 'plan' };
const invoice = { number: '#12' };
const run = { dailyWorkout: { id: 9, name: 'Morning run' }, exerciseID: CardioTypes.running };
const named = (...names: string[]) => names.map((name) => ({ name }));

test.each<[type: string, data: ActivityData, sentence: string]>([
  [types.ACTIVITY_WORKOUT, {}, 'Workout item was completed.'],
  [types.ACTIVITY_WORKOUT, { dailyWorkout: { id: 1 } }, '[Clara Hill] completed [a workout].'],
  [
    types.ACTIVITY_WORKOUT,
    { dailyWorkout: legs, personalBests: 1 },
    '[Clara Hill] completed [Leg day]. Clara set 1 new personal best.',
  ],
  [
    types.ACTIVITY_WORKOUT,
    { dailyWorkout: legs, numberOfComments: 2 },
    '[Clara Hill] completed [Leg day], and added [2 comments].',
  ],
  [
    types.ACTIVITY_WORKOUT,
    { dailyWorkout: { ...legs, rpe: 7 }, personalBests: 2, milestoneWorkout: 3 },
    '[Clara Hill] just did their 3th workout! Clara completed [Leg day] and rated it 7/10. Clara set 2 new personal bests.',
  ],
  [
    types.ACTIVITY_WORKOUT,
    { dailyWorkout: legs, milestoneWorkout: 1 },
    '[Clara Hill’s] 1st workout ever! Clara completed [Leg day].',
  ],
  [types.MISSED_WORKOUT, { dailyWorkout: legs }, '[Clara Hill] missed [Leg day].'],
  [types.COMMENT_WORKOUT, { dailyWorkout: legs, numberOfComments: 1 }, '[Clara Hill] added [a comment] to [Leg day].'],

  [
    types.ACTIVITY_CARDIO,
    { ...run, distance: 8, time: 2700, numberOfComments: 1, milestone: { type: 'time', milestoneValue: 5400 } },
    '[Clara Hill] completed an 8 km [Running] session in 45m, earned a 1.5-hour milestone badge and added [a comment].',
  ],
  [
    types.ACTIVITY_CARDIO,
    { dailyWorkout: { id: 9 }, exerciseID: CardioTypes.swimming, distance: 1.5 },
    '[Clara Hill] completed a 1500 m [Swimming] session.',
  ],
  [
    types.ACTIVITY_CARDIO,
    { dailyWorkout: { id: 9, name: 'Tennis' }, exerciseID: CardioTypes.tennis, time: 3600 },
    '[Clara Hill] played [tennis] for 1h.',
  ],
  [types.ACTIVITY_CARDIO, { ...run, exerciseID: 99_999 }, '[Clara Hill] completed an activity.'],
  [types.MISSED_CARDIO, run, '[Clara Hill] missed their [Running].'],
  [types.COMMENT_CARDIO, { ...run, numberOfComments: 3 }, '[Clara Hill] added [3 comments] to their [Running].'],

  [types.BODY_STATS, { bodyStatusID: 3, weight: 70, fat: 20 }, '[Clara Hill] weighed in at [70 kg with 20% BF].'],
  [types.BODY_STATS, { bodyStatusID: 3, weight: 0, fat: 20 }, '[Clara Hill] added a body fat of [20% BF].'],
  [types.BODY_STATS, { bodyStatusID: 3 }, '[Clara Hill] added [body measurements].'],
  [types.COMMENT_BODYSTAT, {}, '[Clara Hill] added a comment to their body measurements.'],
  [types.PROGRESS_PHOTO, { photo: { id: 5 } }, '[Clara Hill] added [progress photos].'],
  [types.COMMENT_PHOTO, { photo: { id: 5 } }, '[Clara Hill] added [a comment] to their [progress photo].'],
  [types.NUTRITION_TRACKING, { dailyNutrition: { id: 6 } }, '[Clara Hill] added [meals].'],
  [types.COMMENT_NUTRITION, { dailyNutrition: { id: 6 } }, '[Clara Hill] added [a comment] to [meals].'],
  [types.GOAL_HIT_WEIGHT, { goal: { weightGoal: 70 } }, '[Clara Hill] reached their [goal weight of 70 kg].'],
  [types.GOAL_HIT_TEXT, { goal: { text: 'Swim a mile' } }, '[Clara Hill] reached their [goal “Swim a mile”].'],
  [types.CUSTOMFORM_COMPLETED, { customForm: { id: 4, name: 'How was it?' } }, '[Clara Hill] completed [How was it?]'],

  [types.THIRD_PARTY_CONNECT, fitbit, '[Clara Hill] connected Fitbit.'],
  [types.PAYMENT_DISPUTE, { dispute: { status: 'won' } }, 'The dispute opened by [Clara Hill] has been won.'],
  [
    types.PAYMENT_FAILED,
    { invoice, retryCount: 2, willRetry: false },
    '[Clara Hill’s] second payment attempt for [invoice #12] failed.',
  ],
  [types.PAYMENT_FAILED, { invoice, retryCount: 5 }, '[Clara Hill’s] last payment attempt for [invoice #12] failed.'],
  [
    types.PAYMENT_FAILED,
    { invoice, retryCount: 5, isArchived: true },
    '[Clara Hill’s] last payment attempt for [invoice #12] failed. Their account has been archived.',
  ],
  [
    types.PAYMENT_INVITATION_PURCHASE,
    { plan, subscription: { status: 'upcoming', startDate: '2026-04-01' } },
    '[Clara Hill] added their credit card. [Coaching] was successfully set up and will start on 1 Apr 2026.',
  ],
  [
    types.PAYMENT_NEW_CLIENT_PURCHASE,
    { plan, subscription: { status: 'active' } },
    'A new client [Clara Hill] just purchased [Coaching] through the web store. [Coaching] was successfully set up.',
  ],
  [
    types.AUTOMATION_PAYMENT,
    { addonPrograms: named('Core', 'Zen'), userGroups: named('A', 'B', 'C') },
    '[Clara Hill] was subscribed to [Core], and [Zen] as add-on programs and was automatically added to A, B, and 1 more.',
  ],
  [
    types.AUTOMATION_EXTERNAL,
    { userTags: named('New'), trainer: { firstName: 'Tara' }, mealPlan: { name: 'Light' } },
    '[Clara Hill] was tagged New and was assigned to Tara and their meal plan was updated to "Light".',
  ],
  [types.AUTOMATION_EXTERNAL, { userGroups: [] }, '[Clara Hill] was updated automatically.'],
  ['newKind', {}, '[Clara Hill] did something that this version of the app can’t show yet.'],
])('the sentence for %s: %j', (type, data, sentence) => expect(say(type, data)).toEqual([sentence]));

test('every type of activity has a sentence, also if its record was deleted or is empty', () => {
  for (const type of Object.values(types)) {
    for (const sentence of say(type, {})) expect(sentence).toMatch(/^\S.*[^\s.]\.$/);
    expect(() => read(type, { dailyWorkout: null, dailyNutrition: null, plan: null } as never)).not.toThrow();
  }
});

test('each streak has its own row, and photos are shown at the end of a sentence', () => {
  const habit = (habitsDailyItemID: number, streak: number) => ({
    ...{ habitsDailyItemID, streak, streakMilestone: 0 },
    name: `Habit ${habitsDailyItemID}`,
  });
  const rows = read('habits', { habits: [habit(1, 0), habit(2, 3), habit(3, 0)] });
  expect(rows.map(({ key }) => key)).toEqual([`${types.HABITS_NON_STREAK}_1`, `${types.HABITS_STREAK}_2`]);
  expect(say('habits', { habits: [habit(1, 0), habit(2, 3), habit(3, 0)] })).toEqual([
    '[Clara Hill] practiced Habit 1 and Habit 3.',
    '[Clara Hill] practiced Habit 2 3 times in a row.',
  ]);
  const [photos] = read(types.PROGRESS_PHOTO, { photo: { id: 5 } });
  expect(photos.extras).toMatchObject([{ date: '2026-03-02', user: 7 }, { type: 'date' }]);
  const like = { type: 'progressPhoto', attachTo: 5, attachToUser: 7 };
  expect(photos.quickLike).toEqual({ ...like, photoDate: '2026-03-02 10:00:00' });
  expect(read(types.COMMENT_PHOTO, { photo: { id: 5 } })[0].quickLike).toEqual(like);
});

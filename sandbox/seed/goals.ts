/*
 * Fills the sandbox business with clients' goals and offers `addGoal`, through which goals get
 * their ids and reach the store. The seed first empties the store, then writes fixed goals for
 * three known people, and last gives one generated goal to coached clients who still have none. It
 * reads `business.profiles`, so the profiles have to be in place before it runs. Generated texts
 * and progress are drawn from the client's id and come out the same after every seeding.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { type GoalRecord, goalTypes } from '@/feature/progress/goals/types';
import type { Business, Seed } from '../business';
import { keep } from '../units';
import { between, lot, pick } from './form';

/** A stored goal. Weights are in kilograms. */
export type KeptGoal = Omit<GoalRecord, 'currentWeight'> & { startDate?: string };

declare module '../business' {
  interface Business {
    /** The goals by client id, the latest last. */
    goals: Record<number, KeptGoal[] | undefined>;
    /**
     * Holds the id given last, not a free one: `addGoal` raises it before use, so the first goal
     * gets id 1.
     */
    nextGoalID: number;
  }
}

/**
 * Puts a new array in place of the client's list instead of pushing, so a list that was read
 * earlier doesn't change. The returned goal is the stored object itself.
 */
export const addGoal = (business: Business, userID: number, goal: Omit<KeptGoal, 'id'>) => {
  business.nextGoalID += 1;
  const added = { ...goal, id: business.nextGoalID };
  business.goals[userID] = [...(business.goals[userID] ?? []), added];
  return added;
};

/** Achieved goals, a few weeks apart, the oldest first. */
const achieved = [
  'Come to the studio twice a week for a month',
  'Do ten push-ups on the knees',
  'Walk to work for a week',
  'Plank for one minute',
  'Swim twenty lengths',
  'Sleep seven hours, five nights in a row',
  'Do one push-up on the toes',
  'Cook at home on four days of a week',
  'Run 2 km without a break',
  'Touch the toes with straight legs',
  'Deadlift the own body weight',
  'Climb the tower without a rest',
  'Run 3 km without a break',
  'Try a class of something new',
  'Do ten push-ups on the toes',
  'Go a month without fizzy drinks',
  'Hold a deep squat for a minute',
  'Cycle around the whole lake',
  'Hang from the bar for a minute',
  'Run 4 km without a break',
  'Do the first pull-up',
  'Finish the spring program',
  'Plank for three minutes',
];

/** The current goals of coached clients. */
const goalTexts = [
  'Do five pull-ups in a row',
  'Train three times a week until spring',
  'Run 5 km in half an hour',
  'Carry both children up the stairs',
  'Hike to the summit hut',
  'Deadlift 100 kg',
  'Get through the day without back pain',
  'Finish a half marathon',
  'Sleep seven hours a night',
  'Learn a proper front crawl',
];

export const seedGoals: Seed = (business) => {
  business.goals = {};
  business.nextGoalID = 0;
  const { fullClient, basicClient, clubClient } = people;
  const own = (goal: Omit<KeptGoal, 'id'>) => addGoal(business, fullClient.profile.id, goal);
  own({ type: goalTypes.weight, weightGoal: keep(150, 'lbs'), startWeight: keep(178, 'lbs') });
  achieved.forEach((text, index) => {
    // With 23 texts, the first goal was achieved 23 * 24 = 552 days ago and the last 24 days ago.
    // This order keeps the latest at the end of the list.
    const date = dayjs().subtract((achieved.length - index) * 24, 'day');
    own({ type: goalTypes.custom, text, progress: 100, achieved: convertToUtc(date) });
  });
  own({ type: goalTypes.custom, text: 'Run 10 km without a break', progress: 45 });
  // The numbers depend on each other: 200 g of carbs at 4 kcal are 800 kcal, which is 40% of 2000.
  // Change them together.
  own({
    type: goalTypes.nutrition,
    caloricGoal: 2000,
    carbsGrams: 200,
    carbsPercent: 40,
    proteinGrams: 150,
    proteinPercent: 30,
    fatGrams: 66.67,
    fatPercent: 30,
    nutritionDeviation: 5,
    trackingType: 'trackWithQM',
  });
  const ofMember = clubClient.profile.id;
  addGoal(business, ofMember, { type: goalTypes.weight, weightGoal: keep(140, 'lbs'), startWeight: keep(163, 'lbs') });
  addGoal(business, ofMember, { type: goalTypes.custom, text: 'Swim a mile without a break', progress: 70 });
  addGoal(business, basicClient.profile.id, { type: goalTypes.custom, text: 'Move every day', progress: 20 });
  for (const { id, type, trainerID, status } of Object.values(business.profiles)) {
    // The check for existing goals works only after the fixed goals above have been added. It
    // keeps those clients from getting another one.
    if (type !== 'client' || !trainerID || status !== 'active' || business.goals[id]) continue;
    // Gives steps of 5 from 10 to 90: a lot of 0.3 becomes 6.8, is rounded to 7 and makes 35.
    const progress = 5 * Math.round(between(2, 18, lot(id, 62)));
    addGoal(business, id, { type: goalTypes.custom, text: pick(goalTexts, id, 61), progress });
  }
};

import { convertToUtc } from '@/common/dates/dateHelpers';
import type { UnitsRecord } from '@/common/units/types';
import type { WeightGoal } from '@/feature/progress/celebration/types';
import { goalPaths as paths } from '@/feature/progress/goals/paths';
import { type GoalRecord, goalTypes } from '@/feature/progress/goals/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { type Api, type Call, Refusal } from '../api';
import { measuresOf } from '../seed/bodyStats';
import { planOf } from '../seed/calendar';
import { addGoal, type KeptGoal } from '../seed/goals';
import { keep, read, unitsOf } from '../units';
import { findManaged } from './user';

type Unit = UnitsRecord['unitWeight'];

const goalsOf = ({ business }: Call, userID: number) => business.goals[userID] ?? [];

const findCurrentWeight = ({ business }: Call, userID: number) =>
  planOf(business, userID)
    .filter(({ type }) => type === CalendarItemType.BodyStat)
    .toSorted((one, other) => (one.date < other.date ? 1 : -1))
    .map((item) => measuresOf(business, userID, item).bodyWeight)
    .find((weight) => weight !== undefined);

const toAnswer = (call: Call, userID: number, unit: Unit) => {
  const measured = findCurrentWeight(call, userID);
  return (goal: KeptGoal): GoalRecord => {
    const { weightGoal = 0, startWeight = 0, ...rest } = goal;
    if (goal.type !== goalTypes.weight) return rest;
    return {
      ...rest,
      weightGoal: read(weightGoal, unit),
      startWeight: read(startWeight, unit),
      currentWeight: read(measured ?? startWeight, unit),
    };
  };
};

/** Updates the weight goal after a new measurement. A goal that has been reached is closed. */
export const followWeightGoal = (call: Call, userID: number): WeightGoal | undefined => {
  const goal = goalsOf(call, userID).find(({ type, achieved }) => type === goalTypes.weight && !achieved);
  if (!goal) return undefined;
  const { weightGoal = 0, startWeight = 0, currentWeight = 0 } = toAnswer(call, userID, unitsOf(call).unitWeight)(goal);
  const isReached = weightGoal < startWeight ? currentWeight <= weightGoal : currentWeight >= weightGoal;
  if (isReached) goal.achieved = convertToUtc(new Date());
  return { weightGoal, startWeight, currentWeight, achieved: isReached };
};

const WEIGHTS = ['weightGoal', 'startWeight'] as const;
const AMOUNTS = [
  'caloricGoal',
  'carbsGrams',
  'carbsPercent',
  'proteinGrams',
  'proteinPercent',
  'fatGrams',
  'fatPercent',
  'nutritionDeviation',
] as const;

type Fields = { unitWeight?: Unit } & { [Name in keyof KeptGoal]?: KeptGoal[Name] | string | null };

/** Changes a goal. Missing fields stay, and `null` removes a field. The weight may be a text, because the user types it. */
const change = (call: Call<Fields>, goal: KeptGoal) => {
  const { unitWeight = unitsOf(call).unitWeight, ...fields } = call.body;
  const sent: Fields = {};
  for (const name of ['text', 'startDate', 'trackingType'] as const) sent[name] = fields[name];
  for (const name of AMOUNTS) {
    if (typeof fields[name] === 'string') throw new Refusal(406, `${name} is not a number`, 406);
    sent[name] = fields[name];
  }
  for (const name of WEIGHTS) {
    const weight = Number(fields[name] ?? undefined);
    if (weight) sent[name] = keep(weight, unitWeight, goal[name]);
  }
  Object.assign(goal, Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== undefined)));
};

const findGoal = (call: Call<{ id: number }>) => {
  const { business, body } = call;
  for (const [userID, goals = []] of Object.entries(business.goals)) {
    const goal = goals.find(({ id }) => id === body.id);
    if (goal) return { goal, userID: findManaged(call, Number(userID)).id };
  }
  throw new Refusal(404, 'There is no such goal', 404);
};

type Asked = { userID: number; unitWeight: Unit; achieved: boolean; start: number; count: number };

export const goalsApi: Api = {
  [paths.getList]: (call: Call<Asked>) => {
    const { userID, unitWeight, achieved, start, count } = call.body;
    findManaged(call, userID);
    const goals = goalsOf(call, userID)
      .filter((goal) => achieved === !!goal.achieved)
      .toReversed()
      .toSorted((one, other) => (other.achieved ?? '').localeCompare(one.achieved ?? ''));
    return { goals: goals.slice(start, start + count).map(toAnswer(call, userID, unitWeight)), total: goals.length };
  },
  [paths.getNutrition]: (call: Call<{ userID: number }>) => {
    const { userID } = call.body;
    findManaged(call, userID);
    return goalsOf(call, userID).find(({ type }) => type === goalTypes.nutrition) ?? {};
  },
  [paths.add]: (call: Call<Fields & { userID: number; type: string }>) => {
    const { userID, type } = call.body;
    findManaged(call, userID);
    // A client can have only one weight goal and one nutrition goal at a time.
    if (type !== goalTypes.custom) {
      call.business.goals[userID] = goalsOf(call, userID).filter((goal) => goal.type !== type || goal.achieved);
    }
    const goal = { id: 0, type, ...(type === goalTypes.custom && { progress: 0 }) };
    change(call, goal);
    return { id: addGoal(call.business, userID, goal).id };
  },
  [paths.set]: (call: Call<Fields & { id: number }>) => change(call, findGoal(call).goal),
  [paths.setProgress]: (call: Call<{ id: number; progress: number }>) => {
    const { progress } = call.body;
    Object.assign(findGoal(call).goal, { progress }, progress === 100 && { achieved: convertToUtc(new Date()) });
  },
  [paths.delete]: (call: Call<{ id: number }>) => {
    const { goal, userID } = findGoal(call);
    call.business.goals[userID] = goalsOf(call, userID).filter((one) => one !== goal);
  },
};

import { getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import type { UnitsRecord } from '@/common/units/types';
import { CalendarItemType } from '@/feature/calendar/types';
import { goalPaths as paths } from '@/feature/goals/paths';
import type { WeightGoal } from '@/feature/summary/types';
import type { Api, Call } from '../api';
import { measuresOf } from '../seed/bodyStats';
import { planOf } from '../seed/calendar';
import { read, unitsOf } from '../units';
import { findManaged } from './user';

const findCurrentWeight = ({ business }: Call, userID: number) =>
  planOf(business, userID)
    .filter(({ type }) => type === CalendarItemType.BodyStat)
    .toSorted((one, other) => (one.date < other.date ? 1 : -1))
    .map((item) => measuresOf(business, userID, item).bodyWeight)
    .find((weight) => weight !== undefined);

const toAnswer = (call: Call, userID: number, unit: UnitsRecord['unitWeight']) => {
  const goal = call.business.weightGoals[userID];
  const currentWeight = findCurrentWeight(call, userID) ?? goal?.startWeight;
  if (!goal || !currentWeight) return undefined;
  const { weightGoal, startWeight } = goal;
  return {
    ...goal,
    type: 'weightGoal',
    weightGoal: read(weightGoal, unit),
    startWeight: read(startWeight, unit),
    currentWeight: read(currentWeight, unit),
  };
};

/** The weight goal after a change of what was measured. Once it has been reached, it is over. */
export const followWeightGoal = (call: Call, userID: number): WeightGoal | undefined => {
  const goal = call.business.weightGoals[userID];
  const answer = toAnswer(call, userID, unitsOf(call).unitWeight);
  if (!goal || !answer || goal.achieved) return undefined;
  const { weightGoal, startWeight, currentWeight } = answer;
  const isReached = weightGoal < startWeight ? currentWeight <= weightGoal : currentWeight >= weightGoal;
  if (isReached) goal.achieved = getAPIFormattedDateTime();
  return { weightGoal, startWeight, currentWeight, achieved: isReached };
};

type Asked = { userID: number; unitWeight: UnitsRecord['unitWeight']; achieved: boolean };

export const goalsApi: Api = {
  [paths.getList]: (call: Call<Asked>) => {
    const { userID, unitWeight, achieved } = call.body;
    findManaged(call, userID);
    const goal = toAnswer(call, userID, unitWeight);
    const goals = goal && achieved === !!goal.achieved ? [goal] : [];
    return { goals, total: goals.length };
  },
};

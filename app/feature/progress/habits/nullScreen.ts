import { strings } from '@/core/strings/strings';
import { PLAN_STATUS, type PlanStatus } from '@/feature/progress/habits/types';

/** The types of items whose list can be empty. */
export const TYPE = { goal: 'goal', habit: 'habit' } as const;
type Missing = keyof typeof TYPE;

const { past, current, upcoming, set } = strings.habit.nullScreen;

export const getNullStringByType = (name: string, type?: Missing) => set[type ?? 'either'](name);

/** Returns the texts for an empty list. `name` is the client's first name. */
export const getHabitPlanNullScreen = (status: PlanStatus, name: string, isTrainer: boolean, type?: Missing) => {
  switch (status) {
    case PLAN_STATUS.PAST:
      return { title: past.title, description: isTrainer ? past.trainer(name) : past.client };
    case PLAN_STATUS.CURRENT:
      return { title: current.title, description: isTrainer ? getNullStringByType(name, type) : current.client };
    default:
      return { title: upcoming.title, description: upcoming.text(name) };
  }
};

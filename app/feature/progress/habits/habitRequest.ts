import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { getHabitByType } from '@/feature/progress/habits/catalogue';
import { getPortionTypeByHabitType, isPortionGuide } from '@/feature/progress/habits/portions';
import { DAY_OF_WEEKS } from '@/feature/progress/habits/schedule';
import { HABIT_TYPES, type Habit, type HabitRequest, type PortionType } from '@/feature/progress/habits/types';

/** What an editor knows of a habit; the rest is filled in. */
type Values = Pick<HabitRequest, 'userID' | 'type'> &
  Partial<Pick<Habit, 'id' | 'name' | 'customTypeID' | 'startDate' | 'duration' | 'repeatDetail' | 'habitsDetail'>> & {
    /** Of the client: the amounts to begin with are those for a man or a woman. */
    gender?: string;
  };

const portionOf = ({ type, gender, habitsDetail }: Values): HabitRequest['habitsDetail']['nutritionPortion'] => {
  if (!isPortionGuide(type)) return null;
  const { numberOfMeals = 0, showHandPortionGuide = true, ...amounts } = habitsDetail?.nutritionPortion ?? {};
  const usual = !gender || gender === 'male' ? 2 : 1;
  const shown = getPortionTypeByHabitType(type, amounts).map(({ id, value = usual }) => [id, value]);
  const none: Record<PortionType, null> = { carbs: null, protein: null, fat: null, veggies: null };
  return { numberOfMeals, showHandPortionGuide, ...none, ...Object.fromEntries(shown) };
};

export const format = (values: Values): HabitRequest => {
  const { id, userID, type, customTypeID, startDate, duration = 3, repeatDetail } = values;
  const { name = type === HABIT_TYPES.customHabit ? '' : getHabitByType(type).title } = values;
  return {
    id,
    userID,
    type,
    name: name.trim(),
    customTypeID,
    startDate: getAPIFormattedDate(startDate),
    durationType: 'week',
    duration,
    repeatDetail: { dayOfWeeks: repeatDetail?.dayOfWeeks ?? [...DAY_OF_WEEKS] },
    habitsDetail: { nutritionPortion: portionOf(values) },
  };
};

/** Of a habit that the business offers, the server knows the name. */
export const masterFormat = (values: Values): HabitRequest => {
  const { id, name, ...request } = format(values);
  return request;
};

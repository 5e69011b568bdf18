import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { getHabitByType } from '@/feature/progress/habits/catalogue';
import { getPortionTypeByHabitType, isPortionGuide } from '@/feature/progress/habits/portions';
import { DAY_OF_WEEKS } from '@/feature/progress/habits/schedule';
import { HABIT_TYPES, type Habit, type HabitRequest, type PortionType } from '@/feature/progress/habits/types';

/** The values that the user has entered in a habit's form. `format` adds the missing ones. */
type Values = Pick<HabitRequest, 'userID' | 'type'> &
  Partial<Pick<Habit, 'id' | 'name' | 'customTypeID' | 'startDate' | 'duration' | 'repeatDetail' | 'habitsDetail'>> & {
    /** The client's sex, which determines the initial amounts of the portions. */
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

/** Builds the request for a habit that the business offers. Leaves out the habit's name, because the server knows it. */
export const masterFormat = (values: Values): HabitRequest => {
  const { id, name, ...request } = format(values);
  return request;
};

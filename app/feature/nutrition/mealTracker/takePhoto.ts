import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { MealPhoto } from '@/feature/nutrition/mealTracker/types';

type Picture = { uri: string; width: number; height: number };

/** Converts a photo for a meal, and adds the current time. */
export const prepareDataFromCamera = ({ uri, width, height }: Picture): MealPhoto => ({
  photo: { uri, size: { width, height } },
  time: dayjs().format(APIDateTimeFormat),
});

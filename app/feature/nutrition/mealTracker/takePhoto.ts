import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { MealPhoto } from '@/feature/nutrition/mealTracker/types';

type Picture = { uri: string; width: number; height: number };

/** A photo as meals take it, with the time at which it was taken or chosen. */
export const prepareDataFromCamera = ({ uri, width, height }: Picture): MealPhoto => ({
  photo: { uri, size: { width, height } },
  time: dayjs().format(APIDateTimeFormat),
});

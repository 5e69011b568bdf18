import type { CardioStats } from '@/feature/training/cardio/types';

type Typed = string | number | null;

/** The total of the three input fields, in whole seconds. */
export const convertTimeForRequest = (hours: Typed, minutes: Typed, seconds: Typed) =>
  Math.floor(Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds)) || 0;

const toNumber = (value: Typed) => {
  const number = Number.parseFloat(String(value));
  return Number.isFinite(number) ? number : null;
};

const names = ['distance', 'level', 'speed', 'calories', 'activeCalories', 'avgHeartRate', 'maxHeartRate'] as const;

/**
 * Converts the entered texts to numbers. An empty field becomes `null`, which deletes the value. A missing field leaves the
 * value unchanged.
 */
export const prepareDataForRequest = <Data extends { [Name in (typeof names)[number]]?: Typed }>(data: Data) => {
  const numbers = names.flatMap((name) => {
    const value = data[name];
    return value === undefined ? [] : [[name, toNumber(value)]];
  });
  return { ...data, ...Object.fromEntries(numbers) } as Omit<Data, (typeof names)[number]> & {
    [Name in (typeof names)[number]]?: number | null;
  };
};

/** True if the activity has any recorded value. */
export const areStatsAvaialable = ({ time, distance, level, speed, calories, activeCalories }: CardioStats) =>
  [time, distance, level, speed, calories, activeCalories].some(Boolean);

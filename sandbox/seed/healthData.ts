import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import type { GeneralEntry, HealthDataType, HealthEntry, SleepPeriod } from '@/feature/progress/healthSync/types';
import type { Business, Seed } from '../business';
import { between, formOf, levelOf, lot } from './form';

export type KeptHealthEntry = GeneralEntry & { id: number };

declare module '../business' {
  interface Business {
    /** The data that the app has sent. Read it with the two list requests, which add generated data for earlier days. */
    healthData: { nextID: number; entries: KeptHealthEntry[]; sleep: Record<number, SleepPeriod[]> };
  }
}

export const seedHealthData: Seed = (business) => {
  business.healthData = { nextID: 1, entries: [], sleep: {} };
};

/** True if the user has a watch. The other users have no health data. */
const hasWatch = ({ newcomers }: Business, userID: number) =>
  !newcomers.has(userID) &&
  ([people.fullClient, people.clubClient].some(({ profile }) => profile.id === userID) || lot(userID, 11) < 0.6);

/** Generates health data. With better fitness, clients move more, have a lower heart rate and sleep better. */
const makeData = (
  userID: number,
  date: string,
  chance: number,
): Record<Exclude<HealthDataType, 'sleep'>, HealthEntry['data']> => {
  const { fitness, zeal } = formOf(userID, date);
  const luck = lot(userID, chance);
  return {
    step: { steps: Math.round(between(3200, 9800, zeal * 0.6 + luck * 0.4) + fitness * 1500) },
    restingHeartRate: { restingHeartRate: Math.round(74 - levelOf(userID) * 10 - fitness * 9 + luck * 4) },
    bloodPressure: {
      systolic: Math.round(132 - fitness * 12 + luck * 6),
      diastolic: Math.round(86 - fitness * 8 + luck * 4),
    },
    calorieOut: {
      activeEnergy: Math.round(between(220, 760, zeal * 0.5 + luck * 0.5)),
      restingEnergy: 1480 + Math.round(levelOf(userID) * 220),
    },
  };
};

/** Returns the days of a period up to today, each with a number as seed. */
const daysOf = (startDate: string, endDate: string) => {
  const last = [endDate, getAPIFormattedDate()].sort()[0];
  const count = dayjs.utc(last).diff(dayjs.utc(startDate), 'day') + 1;
  return Array.from({ length: Math.max(0, count) }, (_, index) => {
    const day = dayjs.utc(startDate).add(index, 'day');
    return { date: day.format('YYYY-MM-DD'), chance: day.diff(dayjs.utc('2020-01-05'), 'day') };
  });
};

/** Returns generated health data. Blood pressure exists only on some days, the other types on each day. */
export const healthDataOf = (
  business: Business,
  userID: number,
  type: Exclude<HealthDataType, 'sleep'>,
  startDate: string,
  endDate: string,
): HealthEntry[] => {
  if (!hasWatch(business, userID)) return [];
  return daysOf(startDate, endDate)
    .filter(({ chance }) => type !== 'bloodPressure' || chance % 5 === userID % 5)
    .map(({ date, chance }) => ({ id: chance, date, data: makeData(userID, date, chance)[type] }));
};

/** Returns the nights that end on these days. */
export const sleepOf = (business: Business, userID: number, startDate: string, endDate: string) => {
  if (!hasWatch(business, userID)) return [];
  return daysOf(startDate, endDate).map(({ date, chance }) => {
    const asleep = dayjs(date).subtract(between(20, 130, lot(userID, chance, 1)), 'minute');
    const minutes = between(355, 495, lot(userID, chance, 2)) + formOf(userID, date).fitness * 20;
    return { start: asleep, end: asleep.add(Math.round(minutes), 'minute') };
  });
};

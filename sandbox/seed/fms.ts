import { dayjs } from '@/common/dates/dayjs';
import { sidesOf } from '@/feature/fms/scores';
import { fmsTests } from '@/feature/fms/tests';
import type { FmsExerciseResult, FmsType } from '@/feature/fms/types';
import type { Business, Seed } from '../business';
import type { PlannedItem } from './calendar';

/** What was scored, with lengths in centimetres. Final scores are worked out whenever somebody asks. */
export type KeptFms = { type: FmsType; exercises: FmsExerciseResult[] };

declare module '../business' {
  interface Business {
    /** Movement screens by the id of the item in the client's plan. Read them with `fmsOf`. */
    fms: Record<number, KeptFms>;
  }
}

export const testsOf = (type: FmsType) =>
  fmsTests[type].flatMap(({ data }) => data).flatMap((test) => [test, ...(test.clearingExercise ? [test.clearingExercise] : [])]);

/** From 0 to 1, and the same at every start. */
const chance = (seed: number) => Math.abs(Math.sin(seed * 12.9898) * 43758.5453) % 1;

/** Clients move better from one screen to the next, and seldom in pain. */
const makeResults = ({ id, date }: PlannedItem): FmsExerciseResult[] => {
  const years = Math.max(dayjs().diff(date, 'day'), 0) / 365;
  return testsOf('full').map((test, place) => {
    const scores = sidesOf(test).map((side, index) => {
      const luck = chance(id + place * 7 + index * 3);
      const score = test.input === 'int' ? Math.min(Math.max(Math.round(2.6 - years + luck - 0.6), 1), 3) : Number(luck > 0.95);
      return [side, score];
    });
    return { type: test.name, ...Object.fromEntries(scores) };
  });
};

export const fmsOf = (business: Business, userID: number, item: PlannedItem): KeptFms => {
  const isTracked = item.status === 'tracked';
  const isModified = !isTracked && business.profiles[userID].settings?.fmsType === 'modified';
  business.fms[item.id] ??= { type: isModified ? 'modified' : 'full', exercises: isTracked ? makeResults(item) : [] };
  return business.fms[item.id];
};

export const seedFms: Seed = (business) => {
  business.fms = {};
};

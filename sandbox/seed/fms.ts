import { sidesOf } from '@/feature/progress/fms/scores';
import { fmsTests } from '@/feature/progress/fms/tests';
import type { FmsExerciseResult, FmsType } from '@/feature/progress/fms/types';
import type { Business, Seed } from '../business';
import type { PlannedItem } from './calendar';
import { formOf, lot } from './form';

/** The entered scores. Lengths are in centimetres. Final scores are calculated for each response. */
export type KeptFms = { type: FmsType; exercises: FmsExerciseResult[] };

declare module '../business' {
  interface Business {
    /** The movement screens by the id of the item in the client's plan. Read them with `fmsOf`. */
    fms: Record<number, KeptFms>;
  }
}

export const testsOf = (type: FmsType) =>
  fmsTests[type]
    .flatMap(({ data }) => data)
    .flatMap((test) => [test, ...(test.clearingExercise ? [test.clearingExercise] : [])]);

/** Generates scores. They improve from one screen to the next, and pain is rare. */
const makeResults = (userID: number, { id, date }: PlannedItem): FmsExerciseResult[] => {
  const { fitness } = formOf(userID, date);
  return testsOf('full').map((test, place) => {
    const scores = sidesOf(test).map((side, index) => {
      const luck = lot(id, place, index);
      const score =
        test.input === 'int' ? Math.min(Math.max(Math.round(1 + fitness + luck), 1), 3) : Number(luck > 0.95);
      return [side, score];
    });
    return { type: test.name, ...Object.fromEntries(scores) };
  });
};

export const fmsOf = (business: Business, userID: number, item: PlannedItem): KeptFms => {
  const isTracked = item.status === 'tracked';
  const isModified = !isTracked && business.profiles[userID].settings?.fmsType === 'modified';
  business.fms[item.id] ??= {
    type: isModified ? 'modified' : 'full',
    exercises: isTracked ? makeResults(userID, item) : [],
  };
  return business.fms[item.id];
};

export const seedFms: Seed = (business) => {
  business.fms = {};
};

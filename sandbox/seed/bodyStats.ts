import type { CaliperSite, EnteredMeasure, Girth } from '@/feature/progress/bodyStats/types';
import type { Business, Seed } from '../business';
import { keep, read } from '../units';
import type { PlannedItem } from './calendar';
import { formOf, levelOf, lot } from './form';

/** Weights are in kilograms, girths in centimetres, skinfolds in millimetres. */
export type KeptMeasures = Partial<Record<EnteredMeasure, number>> & { caliperMode?: CaliperSite; from?: string };

declare module '../business' {
  interface Business {
    /** The measurements by the id of the item in the client's plan. Read them with `measuresOf`. */
    bodyStats: Record<number, KeptMeasures>;
  }
}

const round = (value: number) => Math.round(value * 10) / 10;
/** Rounds to one decimal place in the user's unit, as a person would enter it. */
const measure = (value: number, unit: Parameters<typeof read>[1]) => keep(round(read(value, unit)), unit);
/** Returns a value between -1 and 1. The same seed always gives the same value. */
const wobble = (seed: number) => Math.sin(seed * 12.9898) * Math.cos(seed * 4.1414);

/** The girths of an average person relative to their height, and how much a change of weight affects each. */
const build: Record<Girth, [share: number, change: number]> = {
  neck: [0.2, 0.2],
  shoulders: [0.62, 0.5],
  chest: [0.55, 0.8],
  leftBicep: [0.172, 0.25],
  rightBicep: [0.175, 0.25],
  leftForearm: [0.148, 0.1],
  rightForearm: [0.151, 0.1],
  waist: [0.45, 1.1],
  hips: [0.57, 0.9],
  leftThigh: [0.33, 0.5],
  rightThigh: [0.332, 0.5],
  leftCalf: [0.213, 0.2],
  rightCalf: [0.214, 0.2],
};

/** Generates measurements. Clients lose weight as their fitness improves. */
const makeMeasures = (business: Business, userID: number, { id, date }: PlannedItem): KeptMeasures => {
  const height = Number(business.profiles[userID].height ?? 170);
  const bestWeight = height - 103 + lot(userID, 8) * 12;
  const change = (3 + (1 - levelOf(userID)) * 7) * (1 - formOf(userID, date).fitness);
  const isFemale = business.profiles[userID].sex === 'female';
  const { unitWeight = 'lbs', unitBodystat = 'inches' } = business.userSettings[userID];
  const girths = Object.entries(build).map(([name, [share, part]]) => [
    name,
    measure(height * share + change * part + wobble(id) * 0.3, unitBodystat),
  ]);
  return {
    bodyWeight: measure(bestWeight + change + wobble(id) * 0.5, unitWeight),
    bodyFatPercent: round((isFemale ? 25 : 18) + change * 0.7 + wobble(id + 1) * 0.4),
    ...Object.fromEntries(girths),
    ...(id % 4 === 0 && {
      from: 'inbody',
      bloodPressureSystolic: Math.round(118 + change * 1.5 + wobble(id + 2) * 5),
      bloodPressureDiastolic: Math.round(76 + change + wobble(id + 3) * 4),
    }),
  };
};

export const measuresOf = (business: Business, userID: number, item: PlannedItem): KeptMeasures => {
  if (item.status !== 'tracked') return {};
  business.bodyStats[item.id] ??= makeMeasures(business, userID, item);
  return business.bodyStats[item.id];
};

export const seedBodyStats: Seed = (business) => {
  business.bodyStats = {};
};

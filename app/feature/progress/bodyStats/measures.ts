import { METRIC_UNITS } from '@/common/units/units';
import {
  type BodyMeasures,
  type BodyStatsToSave,
  CaliperSite,
  COMPOSITION,
  GIRTHS,
  type MeasureTexts,
} from '@/feature/progress/bodyStats/types';
import { isLessThanThousand, max, min, moreThan } from '@/ui/inputs/inputValidators';

export const caliperDefault = {
  caliperBF: '',
  caliperMode: CaliperSite.Three,
  caliperChest: '',
  caliperTriceps: '',
  caliperSubscapular: '',
  caliperAxilla: '',
  caliperAbdomen: '',
  caliperThigh: '',
  caliperSuprailiac: '',
} as const;

export const bodyMeasuresDefault: MeasureTexts = {
  bodyWeight: '',
  bodyFatPercent: '',
  neck: '',
  shoulders: '',
  chest: '',
  leftBicep: '',
  leftForearm: '',
  waist: '',
  hips: '',
  leftThigh: '',
  leftCalf: '',
  rightBicep: '',
  rightForearm: '',
  rightThigh: '',
  rightCalf: '',
  restingHeartRate: '',
  bloodPressureSystolic: '',
  bloodPressureDiastolic: '',
  ...caliperDefault,
};

const measureNames = Object.keys(bodyMeasuresDefault) as (keyof MeasureTexts)[];
const caliperNames = Object.keys(caliperDefault) as (keyof MeasureTexts)[];

/** Converts an entry's measures to the texts of a form. */
export const toTexts = (measures?: BodyMeasures): MeasureTexts => ({
  ...bodyMeasuresDefault,
  ...Object.fromEntries(Object.entries(measures ?? {}).map(([name, value]) => [name, String(value)])),
});

/**
 * Returns the changed measures of a form as the server expects them. An emptied field is sent as `null`, which deletes the
 * value on the server. If one of the caliper's measures has changed, all of them are sent, because the body fat is calculated
 * from all of them.
 */
export const toMeasures = (texts: MeasureTexts, changes: Partial<MeasureTexts>): BodyStatsToSave['bodyMeasures'] => {
  const isCaliperUsed = caliperNames.some((name) => name in changes);
  const sent = measureNames.filter((name) => name in changes || (isCaliperUsed && caliperNames.includes(name)));
  return Object.fromEntries(
    sent.map((name) => {
      const text = texts[name];
      return [name, name === 'caliperMode' ? text : text === '' ? null : Number(text)];
    }),
  );
};

/** Returns all girths except those of the arm and the leg on the other side. */
export const girthsOf = (side: 'left' | 'right') =>
  GIRTHS.filter((name) => !name.startsWith(side === 'left' ? 'right' : 'left'));

const isShare = (name: keyof MeasureTexts) => COMPOSITION.some((one) => one.name === name && one.unit === '%');

/** Returns whether a field's text can be saved. An empty text can, because it deletes the saved value. */
export const isValid = (name: keyof MeasureTexts, text: string, unitWeight: string) => {
  if (name === 'bodyWeight') return moreThan(0)(text) && max(unitWeight === METRIC_UNITS.unitWeight ? 450 : 999)(text);
  return isShare(name) ? min(0)(text) && max(100)(text) : isLessThanThousand(text);
};

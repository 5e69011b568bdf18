import { HEALTH_DATA_UNIT } from '@/common/units/units';
import { strings } from '@/core/strings/strings';

/**
 * The lowest and the highest heart rate of a zone, in beats per minute. The fifth zone ends at the maximum heart rate, which
 * decreases with age.
 */
export const getBpmDiapazon = (age: number, zone: number): [lowest: number, highest: number] => {
  const limit = 220 - age;
  return [Math.round((limit * (4 + zone)) / 10), Math.round((limit * (5 + zone)) / 10)];
};

/** A heart rate zone as text: its range in beats per minute or, if the age is unknown, its number. */
export const getBpm = (age: number | undefined, zone: number) =>
  age ? `${getBpmDiapazon(age, zone).join('-')} ${HEALTH_DATA_UNIT.restingHeartRate}` : strings.cardio.heartZone(zone);

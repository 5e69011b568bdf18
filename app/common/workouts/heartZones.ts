import { HEALTH_DATA_UNIT } from '@/common/units/units';
import { strings } from '@/core/strings/strings';

/** The lowest and the highest beats per minute of a zone. The fifth ends at the heart's limit, which falls with age. */
export const getBpmDiapazon = (age: number, zone: number): [lowest: number, highest: number] => {
  const limit = 220 - age;
  return [Math.round((limit * (4 + zone)) / 10), Math.round((limit * (5 + zone)) / 10)];
};

/** A zone for someone whose heart rate is watched. Without an age it can only be named. */
export const getBpm = (age: number | undefined, zone: number) =>
  age ? `${getBpmDiapazon(age, zone).join('-')} ${HEALTH_DATA_UNIT.restingHeartRate}` : strings.cardio.heartZone(zone);

import { colorTable } from '@/common/theme/colorTable';
import { getBpmDiapazon } from '@/common/workouts/heartZones';

type HeartZone = {
  /** From 1 to 5. 0 means outside all zones. */
  id: number;
  title: string;
  /** The minimum and maximum heart rate of the zone. */
  hrDiapazon?: [lowest: number, highest: number];
  color: string;
};

const { blue2, grayAluminium, green3, orange1, orange2, pink } = colorTable.colors;
const zoneColors: [id: number, color: string][] = [
  [5, pink],
  [4, orange1],
  [3, orange2],
  [2, green3],
  [1, blue2],
];

/** Returns the zones, starting with the highest. */
export const getHeartZones = (age: number): HeartZone[] =>
  zoneColors.map(([id, color]) => ({ id, title: `ZONE ${id}`, hrDiapazon: getBpmDiapazon(age, id), color }));

/** Used if the heart rate is below all zones, or if the heart rate or the user's age is unknown. */
export const zoneDefaultValue: HeartZone = { id: 0, title: 'ZONE', hrDiapazon: [0, 0], color: grayAluminium };

export const lowRangeBpm = ({ hrDiapazon }: HeartZone) => hrDiapazon?.[0] ?? 0;

export const zoneOf = (bpm?: number, age?: number) =>
  (bpm && age && getHeartZones(age).find((zone) => bpm >= lowRangeBpm(zone))) || zoneDefaultValue;

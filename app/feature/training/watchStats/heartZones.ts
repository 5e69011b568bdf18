import { colorTable } from '@/common/theme/colorTable';
import { getBpmDiapazon } from '@/common/workouts/heartZones';

type HeartZone = {
  /** 1 to 5, or 0 outside all zones. */
  id: number;
  title: string;
  /** The lowest and the highest beats per minute. */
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

/** The highest zone first. */
export const getHeartZones = (age: number): HeartZone[] =>
  zoneColors.map(([id, color]) => ({ id, title: `ZONE ${id}`, hrDiapazon: getBpmDiapazon(age, id), color }));

/** For a heart that beats slower than in any zone, or isn't measured, and for who hasn't told their age. */
export const zoneDefaultValue: HeartZone = { id: 0, title: 'ZONE', hrDiapazon: [0, 0], color: grayAluminium };

export const lowRangeBpm = ({ hrDiapazon }: HeartZone) => hrDiapazon?.[0] ?? 0;

export const zoneOf = (bpm?: number, age?: number) =>
  (bpm && age && getHeartZones(age).find((zone) => bpm >= lowRangeBpm(zone))) || zoneDefaultValue;

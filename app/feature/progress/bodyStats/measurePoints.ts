import { strings } from '@/core/strings/strings';
import type { Girth } from '@/feature/progress/bodyStats/types';

/** The label of a girth beside the drawing of a body. Its text is aligned towards the body. */
type MeasurePoint = {
  title: string;
  type: Girth;
  align: 'left' | 'right';
  style: { top: number; left?: 0; right?: 0 };
};

const places: Record<Girth, [align: MeasurePoint['align'], top: number]> = {
  chest: ['right', 50],
  shoulders: ['right', 5],
  rightBicep: ['left', 95],
  leftBicep: ['right', 100],
  rightForearm: ['left', 145],
  leftForearm: ['right', 155],
  rightThigh: ['left', 250],
  leftThigh: ['right', 248],
  rightCalf: ['left', 313],
  leftCalf: ['right', 314],
  waist: ['right', 205],
  hips: ['left', 205],
  neck: ['left', 5],
};

const build = (lower: number) =>
  (Object.keys(places) as Girth[]).map((type): MeasurePoint => {
    const [align, top] = places[type];
    const edge = align === 'right' ? { left: 0 as const } : { right: 0 as const };
    return { title: strings.bodyStats.measures[type], type, align, style: { top: top + lower, ...edge } };
  });

export const maleBodystatsData = build(0);
export const femaleBodystatsData = build(15);

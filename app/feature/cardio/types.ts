import type { UnitsRecord } from '@/common/units/types';

/** The app's own activities, by the id of their exercise in the exercise library. */
export const CardioTypes = {
  elliptical: 132,
  stair: 134,
  rowing: 135,
  walking: 136,
  running: 137,
  cycling: 243,
  general: 327,
  swimming: 3008,
  hiking: 3009,
  jumpRope: 3010,
} as const;

/** What an activity is to reach. */
export const CardioTargetType = { NONE_TYPE: 0, DISTANCE_TYPE: 1, TIME_TYPE: 2, TEXT_TYPE: 10 } as const;

export type CardioTarget = {
  /** A `CardioTargetType`. */
  type?: number;
  /** In the user's unit. */
  distance?: number;
  distanceUnit?: UnitsRecord['unitDistance'];
  /** Seconds. */
  time?: number;
  /** The target in the trainer's own words. */
  text?: string;
  /** The heart-rate zone to stay in, 1 to 5. */
  zone?: number;
};

declare module '@/common/navigation/types' {
  interface ScreenParams {
    Cardio: { id: string; title: string };
    CardioInputsData: { id: string; title: string };
  }
}

import { CreditType } from '@/feature/training/workoutVideo/types';

/** The billing interval in minutes. */
const VIDEO_STREAM_INTERVAL_MINTUE = 1;
/** In seconds. Shorter views are free. */
const VIDEO_STREAM_FREE_SECOND = 10;

const estimateNeededMinutes = (minutes = 0) =>
  Math.ceil(minutes / VIDEO_STREAM_INTERVAL_MINTUE) * VIDEO_STREAM_INTERVAL_MINTUE;

/** Returns the minutes to pay after streaming a video for the given seconds. */
export const minutesDue = (seconds: number) =>
  seconds > VIDEO_STREAM_FREE_SECOND ? estimateNeededMinutes(seconds / 60) : 0;

/** The functions and constants for the billing of streamed videos. */
export const Billing = {
  TYPE: CreditType,
  VIDEO_STREAM_INTERVAL_MINTUE,
  VIDEO_STREAM_FREE_SECOND,
  estimateNeededMinutes,
};

declare module '@/core/store/state' {
  interface Services {
    Billing: typeof Billing;
  }
}

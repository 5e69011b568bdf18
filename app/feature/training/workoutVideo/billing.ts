import { CreditType } from '@/feature/training/workoutVideo/types';

/** Minutes that are paid for at once. */
const VIDEO_STREAM_INTERVAL_MINTUE = 1;
/** Whoever only takes a look pays nothing. */
const VIDEO_STREAM_FREE_SECOND = 10;

const estimateNeededMinutes = (minutes = 0) =>
  Math.ceil(minutes / VIDEO_STREAM_INTERVAL_MINTUE) * VIDEO_STREAM_INTERVAL_MINTUE;

/** The minutes to pay for when so many seconds of a video were streamed. */
export const minutesDue = (seconds: number) =>
  seconds > VIDEO_STREAM_FREE_SECOND ? estimateNeededMinutes(seconds / 60) : 0;

/** How streaming is paid for. */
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

import { formatTime } from '@/common/dates/timeHelpers';

const round = (value: number) => Math.round(value * 100) / 100;

/** What was reached, with the unit that the activity's distance is shown in. Nothing for what wasn't written down. */
export const buildDistance = ({ distance }: { distance?: number }, units: { unitDistance: string }) =>
  distance ? { value: `${round(distance)} ${units.unitDistance}` } : undefined;
export const buildTime = ({ time }: { time?: number }) => (time ? { value: formatTime(time) } : undefined);

import { fromUtc } from './times';

/** All times here are in UTC, in the server's format. */
type Period = { startTime: string; endTime: string };

/** In milliseconds. After this time awake, sleep belongs to the next night. */
const AWAKE = 3 * 3_600_000;

/**
 * Groups sleep by night, oldest first. Periods that overlap or touch become one, for example if two devices have recorded them.
 * A night that may have begun before `readFrom` is left out: it is incomplete and would replace the complete one.
 */
export const toNights = <One extends Period>(periods: readonly One[], readFrom = '1970-01-01 00:00:00') => {
  const nights: One[][] = [[]];
  let reached = readFrom;
  const byStart = (one: One, other: One) =>
    Number(one.startTime > other.startTime) - Number(one.startTime < other.startTime);
  for (const period of [...periods].sort(byStart)) {
    if (fromUtc(period.startTime).getTime() - fromUtc(reached).getTime() >= AWAKE) nights.push([]);
    const night = nights[nights.length - 1];
    const last = night.at(-1);
    if (!last || period.startTime > last.endTime) night.push({ ...period });
    else if (period.endTime > last.endTime) last.endTime = period.endTime;
    if (period.endTime > reached) reached = period.endTime;
  }
  return nights.slice(1);
};

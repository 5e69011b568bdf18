import { fromUtc } from './times';

/** Here all times are in UTC, as the server writes them. */
type Period = { startTime: string; endTime: string };

/** Milliseconds awake after which sleep is another night's. */
const AWAKE = 3 * 3_600_000;

/**
 * Sleep by night, the oldest first. What overlaps or touches is one period, also when two devices have told of it.
 * A night that may have begun before `readFrom` is left out: a part of it would take the place of the whole.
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

/*
 * Works out which phase a call is in and how long each phase still lasts, measured by the server's
 * time. The hook renders again with the clock and computes both anew, so nothing is stored between
 * ticks. The message function then picks the one time that fits the phase.
 */
import type { DateValue } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { useClock } from '@/common/today/useClock';
import { getServerTime } from '@/core/server/serverClock';
import { strings } from '@/core/strings/strings';
import { TIMER_STATE, type TimerState } from '@/feature/community/videoCall/types';

const { beforeMessage, duringMessage, afterMessage, countdownFormatLong, countdownFormatShort } =
  strings.videoCall.countdownTimer;

/**
 * The call ends automatically this many minutes after its scheduled end. The server's time counts, because the phone's clock
 * may be wrong.
 */
const GRACE = 5;

type Times = { startDateTime: DateValue; endDateTime: DateValue };

const bootOutOf = (endDateTime: DateValue) => dayjs(endDateTime).add(GRACE, 'minute');

/**
 * Each limit belongs to the next phase. If a call ends at 11:00, it's `AFTER` from 11:00:00 and
 * `END` from 11:05:00.
 */
const calculateTimeStatus = ({ startDateTime, endDateTime }: Times): TimerState => {
  const now = dayjs(getServerTime());
  if (now.isBefore(startDateTime)) return TIMER_STATE.BEFORE;
  if (now.isBefore(endDateTime)) return TIMER_STATE.DURING;
  return now.isBefore(bootOutOf(endDateTime)) ? TIMER_STATE.AFTER : TIMER_STATE.END;
};

/** Formats the time that is left until `date`. `format` is a pattern for a time of day. */
const until = (date: DateValue, format: string) => dayjs.utc(dayjs(date).diff(getServerTime())).format(format);

/**
 * All three are computed in every phase, but a time that has passed has a negative difference and
 * formats as nonsense. Only use the one that matches the status.
 */
const calculateTime = ({ startDateTime, endDateTime }: Times) => ({
  timeLeftBeforeStartTime: until(startDateTime, countdownFormatShort),
  timeLeftBeforeEndTime: until(endDateTime, countdownFormatLong),
  timeLeftUntilBootOut: until(bootOutOf(endDateTime), countdownFormatShort),
});

export const calculateTimerMessage = (status: TimerState, left: ReturnType<typeof calculateTime>) => {
  if (status === TIMER_STATE.BEFORE) return `${beforeMessage} ${left.timeLeftBeforeStartTime}`;
  if (status === TIMER_STATE.DURING) return `${duringMessage} ${left.timeLeftBeforeEndTime}`;
  return status === TIMER_STATE.AFTER ? `${afterMessage} ${left.timeLeftUntilBootOut}` : '';
};

export const useTimer = (times: Times) => {
  // Called for its re-rendering each second; its result isn't needed.
  useClock(1000);
  return { timeStatus: calculateTimeStatus(times), timeLeftObject: calculateTime(times) };
};

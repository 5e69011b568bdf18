import { formatTime } from '@/common/dates/timeHelpers';

/** Returns a text such as "1:05". */
export const convertSecToTime = (seconds: number) => formatTime(Math.round(seconds));
export const convertMsToTime = (milliseconds: number) => convertSecToTime(milliseconds / 1000);

import { formatTime } from '@/common/dates/timeHelpers';

/** "1:05" */
export const convertSecToTime = (seconds: number) => formatTime(Math.round(seconds));
export const convertMsToTime = (milliseconds: number) => convertSecToTime(milliseconds / 1000);

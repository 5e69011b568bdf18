import { strings } from '@/core/strings/strings';
import { calendarImages } from '@/feature/schedule/calendar/images';
import type { SubtitleSegment } from '@/feature/schedule/calendar/rows/types';
import type { CalendarItem } from '@/feature/schedule/calendar/types';
import { prepareSource } from '@/ui/images/prepareSource';

const { completed } = strings.calendar;

type Item = Pick<CalendarItem, 'status' | 'numberOfComments'>;

export const isPlanned = ({ status }: Pick<Item, 'status'>) => status === 'scheduled';

/** A small picture with a text. */
export const withIcon = (icon: keyof typeof calendarImages.subtitleElements, text: string): SubtitleSegment => ({
  imageProps: prepareSource({ source: calendarImages.subtitleElements[icon], resizeMode: 'contain' }),
  text,
});

/** Tells what there is to do, or only that it is done. */
export const tellStatus = (item: Item, planned = ''): SubtitleSegment[] => [isPlanned(item) ? planned : completed];

/** Tells how training went: that it is done, its results, and how many comments it got. */
export const tellResults = ({ numberOfComments }: Item, results: SubtitleSegment[]): SubtitleSegment[] => [
  completed,
  ...results,
  ...(numberOfComments ? [withIcon('comments', String(numberOfComments))] : []),
];

import { strings } from '@/core/strings/strings';
import { calendarImages } from '@/feature/schedule/calendar/images';
import type { SubtitleSegment } from '@/feature/schedule/calendar/rows/types';
import type { CalendarItem } from '@/feature/schedule/calendar/types';
import { prepareSource } from '@/ui/images/prepareSource';

const { completed } = strings.calendar;

type Item = Pick<CalendarItem, 'status' | 'numberOfComments'>;

export const isPlanned = ({ status }: Pick<Item, 'status'>) => status === 'scheduled';

/** A text with a small icon. */
export const withIcon = (icon: keyof typeof calendarImages.subtitleElements, text: string): SubtitleSegment => ({
  imageProps: prepareSource({ source: calendarImages.subtitleElements[icon], resizeMode: 'contain' }),
  text,
});

/** Returns the text for a completed item, or the given text for a scheduled one. */
export const formatStatus = (item: Item, planned = ''): SubtitleSegment[] => [isPlanned(item) ? planned : completed];

/** Returns the line for a completed workout or activity: the status, the results and the number of comments. */
export const formatResults = ({ numberOfComments }: Item, results: SubtitleSegment[]): SubtitleSegment[] => [
  completed,
  ...results,
  ...(numberOfComments ? [withIcon('comments', String(numberOfComments))] : []),
];

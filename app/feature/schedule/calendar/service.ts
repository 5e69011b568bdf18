import { map, type Observable } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { type CalendarDay, type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';

/**
 * The response with the calendar's days. It contains appointments in the server's format ("appointmentV2"), with times in UTC.
 */
export type CalendarAnswer = { calendar: CalendarDay[] };

const kinds: readonly string[] = Object.values(CalendarItemType);

/** Skips items of unknown types, which newer servers may send, and appointments without a time. */
const readItem = (item: CalendarItem): CalendarItem[] => {
  const { type, status = 'scheduled', detail = {} } = item;
  if (!kinds.includes(type)) return [];
  if (type !== CalendarItemType.AppointmentV2) return [{ ...item, status, detail } as CalendarItem];
  const { startDate, endDate, attendents = [] } = item.detail ?? {};
  return startDate && endDate ? [{ ...item, status, detail: { ...item.detail, attendents } }] : [];
};

const readDay = ({ date, items = [] }: CalendarDay): CalendarDay => ({ date, items: items.flatMap(readItem) });

export class CalendarService {
  constructor(readonly service: RequestService) {}

  getCalendarData$(userid: number, startDate: string, endDate: string): Observable<CalendarAnswer> {
    const body = { userid, startDate, endDate, ...this.service.units() };
    return this.service
      .read$<CalendarAnswer>({ url: `/${calendarPaths.getList}`, body })
      .pipe(map(({ data }) => ({ calendar: readList(listIn(data, 'calendar'), readDay, 'date') })));
  }

  getDay$(userid: number, date: string): Observable<CalendarDay | null> {
    return this.getCalendarData$(userid, date, date).pipe(map(({ calendar }) => calendar[0] ?? null));
  }
}

declare module '@/core/store/state' {
  interface Services {
    calendarService: CalendarService;
  }
}

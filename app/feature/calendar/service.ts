import { map, type Observable } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { calendarPaths } from '@/feature/calendar/paths';
import type { CalendarDay } from '@/feature/calendar/types';

/** Appointments stand in the answer as the server knows them ("appointmentV2"), with their times in UTC. */
export type CalendarAnswer = { calendar?: CalendarDay[] };

export class CalendarService {
  constructor(readonly service: RequestService) {}

  getCalendarData$(userid: number, startDate: string, endDate: string): Observable<CalendarAnswer> {
    const body = { userid, startDate, endDate, ...this.service.units() };
    return this.service
      .fetch$<CalendarAnswer>({ url: `/${calendarPaths.getList}`, body })
      .pipe(map(({ data }) => data));
  }

  getDay$(userid: number, date: string): Observable<CalendarDay | null> {
    return this.getCalendarData$(userid, date, date).pipe(map((data) => data?.calendar?.[0] ?? null));
  }
}

declare module '@/core/store/state' {
  interface Services {
    calendarService: CalendarService;
  }
}

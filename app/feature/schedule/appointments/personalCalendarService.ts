import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { personalCalendarPaths } from '@/feature/schedule/appointments/paths';

/** Loads the connection to a trainer's personal calendar, from the host of the micro-services. */
export class PersonalCalendarService {
  constructor(readonly service: RequestService) {}

  getPersonalCalendarUser$(userId: number) {
    return this.service
      .read$<{ personalCalendarUserId?: number | string }>({ url: personalCalendarPaths.getUser, body: { userId } })
      .pipe(map(({ data }) => data.personalCalendarUserId));
  }
}

declare module '@/core/store/state' {
  interface Services {
    personalCalendarService: PersonalCalendarService;
  }
}

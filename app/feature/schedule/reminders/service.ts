import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { reminderPaths as paths } from '@/feature/schedule/reminders/paths';

type PlannedPhotos = { id: number; date: string };

/** Progress photos that are planned for a day. The server keeps them as reminders. */
export class ReminderService {
  constructor(readonly service: RequestService) {}

  add$(userid: number, date: string, type: 'reminderPhoto') {
    return this.service.fetch$<{ id: number }>({ url: `/${paths.add}`, body: { userid, date, type } });
  }

  delete$(userid: number, id: number) {
    return this.service.fetch$({ url: `/${paths.delete}`, body: { userid, id } });
  }

  /** Moves it to another day. */
  set$(userid: number, id: number, date: string) {
    return this.service.fetch$({ url: `/${paths.set}`, body: { userid, id, date } });
  }

  getByDate$(userid: number, date: string) {
    return this.service
      .fetch$<{ reminders?: PlannedPhotos[] }>({ url: `/${paths.getByDate}`, body: { userid, date } })
      .pipe(map(({ data }) => readList(data.reminders, 'id', 'date')));
  }
}

declare module '@/core/store/state' {
  interface Services {
    ReminderService: ReminderService;
  }
}

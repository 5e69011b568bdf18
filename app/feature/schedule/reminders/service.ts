import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Lookup } from '@/core/server/types';
import { reminderPaths as paths } from '@/feature/schedule/reminders/paths';

type PlannedPhotos = { id: number; date: string };

/** Plans progress photos for a day. The server stores them as reminders. */
export class ReminderService {
  constructor(readonly service: RequestService) {}

  add$(userid: number, date: string, type: 'reminderPhoto', look: Lookup<number>) {
    const body = { userid, date, type };
    return this.service.add$({ url: `/${paths.add}`, body }, look, ({ id }: { id: number }) => id);
  }

  delete$(userid: number, id: number) {
    return this.service.remove$({ url: `/${paths.delete}`, body: { userid, id }, ...lastWordOn(id) });
  }

  /** Moves the photos to another day. */
  set$(userid: number, id: number, date: string) {
    return this.service.set$({ url: `/${paths.set}`, body: { userid, id, date }, isPlain: true, ...lastWordOn(id) });
  }

  getByDate$(userid: number, date: string) {
    return this.service
      .read$<{ reminders?: PlannedPhotos[] }>({ url: `/${paths.getByDate}`, body: { userid, date } })
      .pipe(map(({ data }) => readList(data.reminders, 'id', 'date')));
  }
}

/**
 * The options for changing a reminder. A newer change replaces those that are still waiting to be sent, because the
 * date is the only value that can change.
 */
const lastWordOn = (id: number) => ({ record: records.reminder(id), replacesPending: true as const });

declare module '@/core/store/state' {
  interface Services {
    ReminderService: ReminderService;
  }
}

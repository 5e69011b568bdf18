import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { timelinePaths as paths } from '@/feature/community/timeline/paths';
import type { RequestDirection, TimelineActivity, TimelineFilter } from '@/feature/community/timeline/types';

export type TimelineRequest = Partial<TimelineFilter> & {
  showMissWorkout: boolean;
  direction: RequestDirection;
  /** The activity next to which the page begins. Without one, the page begins with the newest activity. */
  start: number | null;
  count: number;
};
export type TimelineAnswer = { timeline?: TimelineActivity[]; hasMore?: boolean };

/** Drops activities without a user. */
const toActivity = (activity: TimelineActivity): TimelineActivity | undefined =>
  activity.user.id ? { ...activity, data: activity.data ?? {} } : undefined;

/** The server's list of what a trainer's clients have done. */
export class TimelineService {
  constructor(private readonly service: RequestService) {}

  getList$(body: TimelineRequest) {
    return this.service.read$<TimelineAnswer>({ url: `/${paths.getList}`, body }).pipe(
      onlyAccepted,
      map(({ data }) => ({
        timeline: readList(listIn(data, 'timeline'), toActivity, 'id', 'type', 'user', 'date'),
        hasMore: data.hasMore ?? false,
      })),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    timelineService: TimelineService;
  }
}

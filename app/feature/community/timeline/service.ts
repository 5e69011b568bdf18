import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { timelinePaths as paths } from '@/feature/community/timeline/paths';
import type { RequestDirection, TimelineActivity, TimelineFilter } from '@/feature/community/timeline/types';

export type TimelineRequest = Partial<TimelineFilter> & {
  showMissWorkout: boolean;
  direction: RequestDirection;
  /** The activity next to which the page begins. Without one it begins with the newest of all. */
  start: number | null;
  count: number;
};
export type TimelineAnswer = { timeline?: TimelineActivity[]; hasMore?: boolean };

/** What is known of nobody can't be told. */
const toActivity = (activity: TimelineActivity): TimelineActivity | undefined =>
  activity.user.id ? { ...activity, data: activity.data ?? {} } : undefined;

/** What the clients of a trainer have done. */
export class TimelineService {
  constructor(private readonly service: RequestService) {}

  getList$(body: TimelineRequest) {
    return this.service.read$<TimelineAnswer>({ url: `/${paths.getList}`, body }).pipe(
      onlyAccepted,
      map(({ data }) => ({
        timeline: readList(data.timeline, toActivity, 'id', 'type', 'user', 'date'),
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

import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Look, Values } from '@/core/server/types';
import { goalPaths as paths } from '@/feature/progress/goals/paths';
import { type GoalRecord, type GoalType, mealTrackingTypes } from '@/feature/progress/goals/types';

const followed: readonly unknown[] = Object.values(mealTrackingTypes);
/** Clients can also log their meals nowhere, or where this version doesn't look. */
const toGoal = ({ trackingType, ...goal }: GoalRecord): GoalRecord =>
  followed.includes(trackingType) ? { ...goal, trackingType } : goal;

export class GoalService {
  constructor(readonly service: RequestService) {}

  /** One page of the goals under way, or of those achieved, with weights in the user's unit. */
  get$(userID: number, achieved = false, start = 0, count = 20) {
    const { unitWeight } = this.service.units();
    return this.service
      .read$<{ goals?: GoalRecord[]; total?: number }>({
        url: paths.getList,
        body: { userID, unitWeight, achieved, start, count },
      })
      .pipe(map(({ data: { goals, total } }) => ({ goals: readList(goals, toGoal, 'id', 'type'), total })));
  }

  getNutrition$(userID: number) {
    return this.service.read$<Partial<GoalRecord>>({ url: paths.getNutrition, body: { userID } });
  }

  delete$(id: number) {
    return this.service.remove$({ url: paths.delete, body: { id }, record: records.goal(id), holds: 'always' });
  }

  add$(userID: number, type: GoalType, fields: Values, look: Look<unknown, number[]>) {
    return this.service.add$({ url: paths.add, body: { userID, type, ...fields } }, look);
  }

  set$(id: number, fields: Values) {
    return this.service.set$({ url: paths.set, body: { id, ...fields }, record: records.goal(id) });
  }

  setProgress$(id: number, progress: number) {
    return this.service.set$({ url: paths.setProgress, body: { id, progress }, record: records.goal(id) });
  }
}

declare module '@/core/store/state' {
  interface Services {
    goalService: GoalService;
  }
}

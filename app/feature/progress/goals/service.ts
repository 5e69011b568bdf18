import { forkJoin, map } from 'rxjs';
import { NotThere } from '@/core/server/failures';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Lookup, Values } from '@/core/server/types';
import { strings } from '@/core/strings/strings';
import { goalPaths as paths } from '@/feature/progress/goals/paths';
import { type GoalRecord, type GoalType, goalTypes, mealTrackingTypes } from '@/feature/progress/goals/types';

/** The page size for loading all current goals at once. Nobody has that many. */
const ALL = 100;

const followed: readonly unknown[] = Object.values(mealTrackingTypes);
/**
 * Removes a tracking type that a goal can't use. The server can also send "no tracking", or a tracker that this version doesn't
 * know.
 */
const toGoal = ({ trackingType, ...goal }: GoalRecord): GoalRecord =>
  followed.includes(trackingType) ? { ...goal, trackingType } : goal;

export class GoalService {
  constructor(readonly service: RequestService) {}

  /** Loads one page of the current or the achieved goals, with weights in the user's unit. */
  get$(userID: number, achieved = false, start = 0, count = 20) {
    const { unitWeight } = this.service.units();
    return this.service
      .read$<{ goals?: GoalRecord[]; total?: number }>({
        url: paths.getList,
        body: { userID, unitWeight, achieved, start, count },
      })
      .pipe(map(({ data }) => ({ goals: readList(listIn(data, 'goals'), toGoal, 'id', 'type'), total: data.total })));
  }

  getNutrition$(userID: number) {
    return this.service.read$<Partial<GoalRecord>>({ url: paths.getNutrition, body: { userID } });
  }

  getAllUnderWay$(userID: number) {
    return this.get$(userID, false, 0, ALL).pipe(map(({ goals }) => goals));
  }

  /**
   * Finds a goal in the lists, because the server can't load a single goal. If the goal was just achieved, it is on the first
   * page of the achieved ones.
   */
  private find$(userID: number, id: number) {
    return forkJoin([this.getAllUnderWay$(userID), this.get$(userID, true)]).pipe(
      map(([underWay, { goals }]) => {
        const found = [...underWay, ...goals].find((goal) => goal.id === id);
        if (found) return found;
        throw new NotThere('The goal is gone');
      }),
    );
  }

  /** Deletes a goal. If `seen` is given, the goal is deleted only if nobody has changed it or its progress since. */
  delete$(id: number, userID: number, seen?: Pick<GoalRecord, 'progress'> & Partial<GoalRecord>) {
    const change = { url: paths.delete, body: { id }, record: records.goal(id) };
    if (!seen) return this.service.remove$({ ...change, validFor: 'always' });
    const read$ = (own: RequestService) => new GoalService(own).find$(userID, id);
    return this.service.remove$<unknown, GoalRecord>({ ...change, read$, seen: { achieved: undefined, ...seen } });
  }

  /**
   * Adds a goal. A client has only one weight goal and one nutrition goal, and the server replaces it with a new one. The phone's
   * list may not be loaded or may be outdated, so this asks the server whether there is one already.
   */
  add$(userID: number, type: GoalType, fields: Values, look: Lookup<Partial<GoalRecord>, number[]>) {
    const body = { userID, type, ...fields };
    if (type === goalTypes.custom) return this.service.add$({ url: paths.add, body }, look);
    return this.service.add$<Partial<GoalRecord>, Partial<GoalRecord>, number[], GoalRecord[]>(
      {
        url: paths.add,
        record: records.goals(userID, type),
        read$: (own) => new GoalService(own).getAllUnderWay$(userID),
        findUnseen: (goals) => goals.some((goal) => goal.type === type),
        describeChange: () => strings.goals.alreadySet,
        edit: (goals) => goals,
        body: () => body,
      },
      { ...look, duplicateKey: body },
    );
  }

  /** Saves numbers and dates of a goal. */
  set$(id: number, fields: Values) {
    return this.service.set$({ url: paths.set, body: { id, ...fields }, isPlain: true, record: records.goal(id) });
  }

  setText$(id: number, userID: number, edit: Edit<Pick<GoalRecord, 'text'>>) {
    return this.service.set$({
      url: paths.set,
      record: records.goal(id),
      read$: (own) =>
        new GoalService(own).find$(userID, id).pipe(map(({ text }): Pick<GoalRecord, 'text'> => ({ text }))),
      edit,
      texts: ['text'],
      body: ({ text }) => ({ id, text }),
    });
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

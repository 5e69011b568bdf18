import { forkJoin, map } from 'rxjs';
import { FetchCount, type PlanDurationType, type TrainingPlanPhase } from '@/common/programs/types';
import { withSentTypes } from '@/common/workouts/readExercises';
import type { WorkoutDef } from '@/common/workouts/types';
import { NotThere } from '@/core/server/failures';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { type ListOptions, listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Lookup } from '@/core/server/types';
import { specificLength, withoutDates } from '@/feature/training/programs/phaseDraft';
import { planWorkoutPaths as paths } from '@/feature/training/programs/phases/paths';
import type { PlannedDay, PlanWorkout, PlanWorkoutFilter } from '@/feature/training/programs/phases/types';

type NewPhase = Omit<TrainingPlanPhase, 'id'>;

/** What the user has seen of a phase. `workouts` is the number of workouts that match the `filter`. */
export type SeenPhase = Pick<TrainingPlanPhase, 'instruction'> & {
  workouts?: number;
  filter?: Partial<Pick<PlanWorkoutFilter, 'equipments' | 'duration'>>;
};

/** Loads and changes the phases of a client's own program. Also loads the workouts of any phase. */
export class TrainingPlanService {
  constructor(readonly service: RequestService) {}

  getAll$(userid: number, options?: ListOptions) {
    return this.service
      .read$<{ plans: TrainingPlanPhase[] }>({ url: `/${paths.getList}`, body: { userid } })
      .pipe(map(({ data }) => ({ plans: readList(listIn(data, 'plans', options), 'id') })));
  }

  get$(planID: number, userID: number) {
    return this.service.read$({ url: paths.get, body: { planID, userID, view: 'current' } }).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }

  /** Saves the edited fields of a phase. With `pushNextPlan`, the following phases move back. */
  set$(userID: number, { seen, edited }: Edit<TrainingPlanPhase>, pushNextPlan = false) {
    const { id } = edited;
    return this.service.set$({
      url: `/${paths.set}`,
      record: records.phase(id),
      read$: (own) =>
        new TrainingPlanService(own)
          .getAll$(userID, { isListRequired: true })
          .pipe(map(({ plans }) => withDatesAsOne(plans.find((plan) => plan.id === id) ?? seen))),
      edit: { seen: withDatesAsOne(seen), edited: withDatesAsOne(edited) },
      texts: ['instruction'],
      duplicateKey: pushNextPlan,
      body: ({ dates, ...plan }) => ({ plan: { ...plan, ...JSON.parse(dates) }, pushNextPlan }),
    });
  }

  /** Adds a phase and returns its id. */
  add$(userid: number, plan: NewPhase, look: Lookup<number, number[]>) {
    return this.service.add$({ url: paths.add, body: { userid, plan } }, look, readId);
  }

  /** Copies a phase with its workouts. */
  saveAs$(id: number, plan: NewPhase, look: Lookup<number, number[]>) {
    return this.service.add$({ url: paths.saveAs, body: { id, plan } }, look, readId);
  }

  extend$(
    userID: number,
    id: number,
    duration: number,
    durationType: PlanDurationType,
    look: Lookup<{ knownEnd?: string }, string>,
  ) {
    const plan = { id, duration, durationType };
    const body = { userIDs: [userID], extendType: 'duration', plan };
    return this.service.add$({ url: `/${paths.extend}`, body, record: records.phase(id) }, look);
  }

  /**
   * Removes the gap before the phase `nextPlanID`, so that it starts earlier. The server does this with the request
   * that deletes phases. `planid: 0` means that no phase is deleted.
   */
  closeGap$(nextPlanID: number) {
    const body = { planid: 0, closeGap: true, nextPlanID };
    return this.service.remove$({ url: `/${paths.delete}`, body, record: records.phase(0) });
  }

  /** Deletes a phase, but only if its instructions and the number of its workouts are still what the user has seen. */
  delete$(userID: number, planid: number, closeGap: boolean, { filter, ...seen }: SeenPhase) {
    return this.service.remove$({
      url: `/${paths.delete}`,
      body: { planid, closeGap },
      record: records.phase(planid),
      read$: (own) => {
        const service = new TrainingPlanService(own);
        return forkJoin([service.getAll$(userID), service.getWorkoutDefList$(userID, planid, 0, 1, filter)]).pipe(
          map(([{ plans }, { data }]) => {
            const phase = plans.find(({ id }) => id === planid);
            if (!phase) throw new NotThere();
            return { instruction: phase.instruction, workouts: data.total };
          }),
        );
      },
      seen,
    });
  }

  /** Loads a page of a phase's workouts. */
  getWorkoutDefList$(
    userid: number,
    planId: number,
    start = 0,
    count: number = FetchCount.Initial,
    filter?: Partial<Pick<PlanWorkoutFilter, 'equipments' | 'duration'>>,
    sort?: PlanWorkoutFilter['sort'],
  ) {
    return this.service
      .read$<{ workouts: PlanWorkout[]; total: number }>({
        url: `/${paths.getWorkoutDefList}`,
        body: { planId, userid, start, count, filter, sort },
      })
      .pipe(
        map(({ data }) => {
          const workouts = readList(listIn(data, 'workouts'), 'id');
          return { data: { workouts, total: data.total ?? start + workouts.length } };
        }),
      );
  }

  /**
   * Creates a workout in the phase. Returns a workout only if an earlier request had already created it but its
   * response got lost.
   */
  addWorkout$(
    { trainingPlanID, workoutDef }: { trainingPlanID: number; workoutDef: Omit<WorkoutDef, 'id' | 'userID'> },
    look: Lookup<WorkoutDef | undefined>,
  ) {
    const body = { trainingPlanID, workoutDef: withSentTypes(workoutDef) };
    return this.service.add$({ url: paths.addWorkout, body }, look, () => undefined);
  }

  /** Loads the days for which a workout is scheduled. */
  getDailyWorkoutList$(userID: number, workoutID: number) {
    return this.service
      .read$<{ dailyWorkouts: PlannedDay[] }>({ url: paths.getDailyWorkoutList, body: { userID, workoutID } })
      .pipe(map(({ data }) => ({ data: { dailyWorkouts: readList(listIn(data, 'dailyWorkouts'), 'id', 'date') } })));
  }
}

/**
 * Combines all date fields of a phase into one field. Otherwise, if two users change a phase, the merge could mix the
 * end date from one user with the duration from the other. Missing fields get the editor's defaults.
 */
const withDatesAsOne = ({ startDate, endDate, duration, durationType, ...plan }: TrainingPlanPhase) => {
  const { duration: length, durationType: unit } = specificLength;
  const dates = { startDate, endDate, duration: duration ?? length, durationType: durationType ?? unit };
  return { ...plan, dates: JSON.stringify(startDate ? dates : withoutDates) };
};

const readId = ({ id }: { id: number }) => id;

declare module '@/core/store/state' {
  interface Services {
    trainingPlanService: TrainingPlanService;
  }
}

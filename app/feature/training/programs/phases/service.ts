import { forkJoin, map } from 'rxjs';
import { FetchCount, type PlanDurationType, type TrainingPlanPhase } from '@/common/programs/types';
import type { WorkoutDef } from '@/common/workouts/types';
import { NotThere } from '@/core/server/failures';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Look } from '@/core/server/types';
import { specificLength, withoutDates } from '@/feature/training/programs/phaseDraft';
import { planWorkoutPaths as paths } from '@/feature/training/programs/phases/paths';
import type { PlannedDay, PlanWorkout, PlanWorkoutFilter } from '@/feature/training/programs/phases/types';

type NewPhase = Omit<TrainingPlanPhase, 'id'>;

/** What is known of a phase. Its workouts are counted as the `filter` leaves them. */
export type SeenPhase = Pick<TrainingPlanPhase, 'instruction'> & {
  workouts?: number;
  filter?: Partial<Pick<PlanWorkoutFilter, 'equipments' | 'duration'>>;
};

/** The phases of the program that is a client's alone, and the workouts of any phase. */
export class TrainingPlanService {
  constructor(readonly service: RequestService) {}

  getAll$(userid: number) {
    return this.service
      .read$<{ plans: TrainingPlanPhase[] }>({ url: `/${paths.getList}`, body: { userid } })
      .pipe(map(({ data }) => ({ plans: readList(data.plans, 'id') })));
  }

  get$(planID: number, userID: number) {
    return this.service.read$({ url: paths.get, body: { planID, userID, view: 'current' } }).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }

  /** Changes what was edited of a client's phase. With `pushNextPlan` the phases that follow make room. */
  set$(userID: number, { seen, edited }: Edit<TrainingPlanPhase>, pushNextPlan = false) {
    const { id } = edited;
    return this.service.set$({
      url: `/${paths.set}`,
      record: records.phase(id),
      read$: (own) =>
        new TrainingPlanService(own)
          .getAll$(userID)
          .pipe(map(({ plans }) => withDatesAsOne(plans.find((plan) => plan.id === id) ?? seen))),
      edit: { seen: withDatesAsOne(seen), edited: withDatesAsOne(edited) },
      texts: ['instruction'],
      wish: pushNextPlan,
      body: ({ dates, ...plan }) => ({ plan: { ...plan, ...JSON.parse(dates) }, pushNextPlan }),
    });
  }

  /** Gives the new phase's id, like `saveAs$`. */
  add$(userid: number, plan: NewPhase, look: Look<number, number[]>) {
    return this.service.add$({ url: paths.add, body: { userid, plan } }, look, readId);
  }

  /** Copies the phase of this id, workouts and all. */
  saveAs$(id: number, plan: NewPhase, look: Look<number, number[]>) {
    return this.service.add$({ url: paths.saveAs, body: { id, plan } }, look, readId);
  }

  extend$(
    userID: number,
    id: number,
    duration: number,
    durationType: PlanDurationType,
    look: Look<{ knownEnd?: string }, string>,
  ) {
    const plan = { id, duration, durationType };
    const body = { userIDs: [userID], extendType: 'duration', plan };
    return this.service.add$({ url: `/${paths.extend}`, body, record: records.phase(id) }, look);
  }

  /** Phase 0 stands for none: only the gap before `nextPlanID` is closed. */
  closeGap$(nextPlanID: number) {
    const body = { planid: 0, closeGap: true, nextPlanID };
    return this.service.remove$({ url: `/${paths.delete}`, body, record: records.phase(0) });
  }

  /** A phase stays should it have other instructions by then than were `seen`, or another number of workouts. */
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

  /** One page of a phase's workouts. */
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
          const workouts = readList(data.workouts, 'id');
          return { data: { workouts, total: data.total ?? start + workouts.length } };
        }),
      );
  }

  /** Creates the workout in the phase. Gives one that had arrived before. */
  addWorkout$(
    body: { trainingPlanID: number; workoutDef: Omit<WorkoutDef, 'id' | 'userID'> },
    look: Look<WorkoutDef | undefined>,
  ) {
    return this.service.add$({ url: paths.addWorkout, body }, look, () => undefined);
  }

  /** The days that a workout is planned for. */
  getDailyWorkoutList$(userID: number, workoutID: number) {
    return this.service
      .read$<{ dailyWorkouts: PlannedDay[] }>({ url: paths.getDailyWorkoutList, body: { userID, workoutID } })
      .pipe(map(({ data }) => ({ data: { dailyWorkouts: readList(data.dailyWorkouts, 'id', 'date') } })));
  }
}

/** They say one thing together: nobody's end goes with another's duration. Where they say nothing, the editor fills them in. */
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

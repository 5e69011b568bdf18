import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { DurationType, PlanDurationType, type TrainingPlanPhase, type UserProgram } from '@/common/programs/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { programPaths } from '@/feature/training/programs/paths';
import { planWorkoutPaths } from '@/feature/training/programs/phases/paths';
import { type Api, type Call, Refusal } from '../api';
import { notifyOfProgramChange } from '../notices';
import { programsOf } from '../seed/programs';
import { findManaged } from './user';
import { copyWorkouts } from './workouts';

type Phase = TrainingPlanPhase;
type Dated = Phase & { startDate: string; endDate: string };
const isDated = (phase: Phase): phase is Dated => Boolean(phase.startDate && phase.endDate);

// Dates

const addDays = (date: string, days: number) => getAPIFormattedDate(dayjs(date).add(days, 'day'));
const daysBetween = (from: string, to: string) => Math.round(dayjs(to).diff(from, 'day', true));

/** Says whether the phase is in the past, the present or the future. A phase without dates is always current. */
const orderOf = ({ startDate, endDate }: Phase) => {
  const today = getAPIFormattedDate();
  if (endDate && endDate < today) return 'Previous';
  return startDate && startDate > today ? 'Next' : 'Current';
};

/** Moves a phase to another start date. A phase in months keeps its number of months, not of days. */
const startOn = (phase: Dated, startDate: string): Dated => {
  const { duration = 0, durationType } = phase;
  const endDate =
    durationType === PlanDurationType.Month
      ? addDays(getAPIFormattedDate(dayjs(startDate).add(duration, 'month')), -1)
      : addDays(startDate, daysBetween(phase.startDate, phase.endDate));
  return { ...phase, startDate, endDate };
};

const byStart = (one: Phase, other: Phase) => (one.startDate ?? '').localeCompare(other.startDate ?? '');

/** Moves overlapping phases back, so that each starts after the previous one. */
const pushBack = (phases: Dated[], firstFreeDay: string) => {
  let free = firstFreeDay;
  return phases.map((phase) => {
    const moved = phase.startDate < free ? startOn(phase, free) : phase;
    free = addDays(moved.endDate, 1);
    return moved;
  });
};

/** Moves the first phase to a day. The others follow with the same gaps between them. */
const moveUp = (phases: Dated[], firstDay: string) => {
  let start = firstDay;
  return phases.map((phase, index) => {
    const moved = startOn(phase, start);
    const next = phases[index + 1];
    if (next) start = addDays(moved.endDate, daysBetween(phase.endDate, next.startDate));
    return moved;
  });
};

// A client's own phases

const refuseClients = ({ business, account }: Call) => {
  if (business.profiles[account.id].type !== 'trainer') throw new Refusal(403, 'No privilege to change phases', 403);
};

const phasesOf = ({ business }: Call, userID: number) => {
  business.ownPhases[userID] ??= [];
  return business.ownPhases[userID];
};

/** Finds the client of a phase. Some requests contain only the phase's id. Phases of a shared program can't be changed here. */
const findOwner = (call: Call, phaseID: number) => {
  refuseClients(call);
  const { ownPhases } = call.business;
  const owner = Object.keys(ownPhases).find((userID) => ownPhases[Number(userID)].some(({ id }) => id === phaseID));
  if (!owner) throw new Refusal(404, 'This training phase has been deleted', 404);
  findManaged(call, Number(owner));
  return Number(owner);
};

/** Adds a phase to the client's phases, or rejects it if it overlaps or its name is taken. */
const place = (call: Call, userID: number, phase: Phase, pushNextPlan = false) => {
  const others = phasesOf(call, userID).filter(({ id }) => id !== phase.id);
  const name = phase.name.trim().toLowerCase();
  if (!name) throw new Refusal(406, 'A training phase needs a name', 406);
  if (others.some((other) => other.name.trim().toLowerCase() === name)) {
    throw new Refusal(406, 'This name is taken', RefusalCode.nameTaken);
  }
  const keep = (phases: Phase[]) => {
    call.business.ownPhases[userID] = [...phases, phase].sort(byStart);
    notifyOfProgramChange(call, userID);
  };
  if (!isDated(phase)) return keep(others);

  const { startDate, endDate } = phase;
  if (endDate < startDate) throw new Refusal(406, 'A training phase can’t end before it begins', 406);
  const dated = others.filter(isDated);
  if (dated.some((other) => other.startDate < startDate && startDate <= other.endDate)) {
    throw new Refusal(406, 'The training phase starts in the previous one', RefusalCode.phaseStartsInPrevious);
  }
  const later = dated.filter((other) => other.startDate >= startDate);
  if (!pushNextPlan && later.some((other) => other.startDate <= endDate)) {
    throw new Refusal(406, 'The training phase ends in the next one', RefusalCode.phaseEndsInNext);
  }
  keep([...others.filter((other) => !later.includes(other as Dated)), ...pushBack(later, addDays(endDate, 1))]);
};

const placeNew = (call: Call, userID: number, plan: Omit<Phase, 'id'>) => {
  call.business.nextPhaseID += 1;
  const id = call.business.nextPhaseID;
  const { order, ...phase } = plan;
  place(call, userID, { ...phase, id });
  return id;
};

const remove = (call: Call<{ planid: number; closeGap: boolean; nextPlanID?: number }>) => {
  const { planid, closeGap, nextPlanID } = call.body;
  const userID = findOwner(call, nextPlanID ?? planid);
  const phases = phasesOf(call, userID);
  const left = phases.filter(({ id }) => id !== planid);
  const dated = left.filter(isDated);
  const gone = phases.filter(isDated).find(({ id }) => id === planid);
  const next = dated.findIndex(({ id, startDate }) => (gone ? startDate > gone.startDate : id === nextPlanID));
  const previous = dated[next - 1];
  const start = gone?.startDate ?? (previous && addDays(previous.endDate, 1));
  const moved = closeGap && next >= 0 && start ? moveUp(dated.slice(next), start) : [];
  call.business.ownPhases[userID] = left.map((phase) => moved.find(({ id }) => id === phase.id) ?? phase);
  notifyOfProgramChange(call, userID);
};

type Extension = { userIDs: number[]; plan: Required<Pick<Phase, 'id' | 'duration' | 'durationType'>> };
const extend = (call: Call<Extension>) => {
  const { id, duration, durationType } = call.body.plan;
  const userID = findOwner(call, id);
  const phase = phasesOf(call, userID).find((one) => one.id === id);
  if (!phase || !isDated(phase)) throw new Refusal(406, 'This training phase has no end', 406);
  const unit = durationType === PlanDurationType.Month ? 'month' : 'week';
  const end = dayjs(phase.endDate).add(1, 'day').add(duration, unit).subtract(1, 'day');
  const length =
    phase.durationType === durationType
      ? { duration: (phase.duration ?? 0) + duration }
      : { duration: 1, durationType: PlanDurationType.SpecificDate };
  place(call, userID, { ...phase, ...length, endDate: getAPIFormattedDate(end) }, true);
};

// The programs that a client follows

const withOrder = (phases: Phase[]) => phases.map((phase) => ({ ...phase, order: orderOf(phase) }));

/** Keeps the ids of the clients' own programs separate from the ids of the business's programs. */
const FIRST_OWN_PROGRAM = 100_000;
const ownProgramOf = (call: Call, userID: number): UserProgram => ({
  id: FIRST_OWN_PROGRAM + userID,
  userProgramID: null,
  name: `For ${call.business.profiles[userID].firstName}`,
  durationType: DurationType.Phased,
  isEmpty: !phasesOf(call, userID).length,
});

const getPrograms = (call: Call<{ userID: number }>) => {
  const { userID } = call.body;
  const isClient = findManaged(call, userID).type === 'client';
  if (!isClient) return { programs: [] };
  const programs = programsOf(call.business, userID).map(
    ({ phases, week, trainerID, ...program }): UserProgram => program,
  );
  return { programs: [...programs, ownProgramOf(call, userID)] };
};

export const programsApi: Api = {
  [programPaths.getUserProgramList]: getPrograms,
  [programPaths.getUserProgram]: (call: Call<{ userID: number }>) => ({ program: getPrograms(call).programs[0] }),
  [programPaths.getUserProgramTrainingPlanList]: (call: Call<{ userID: number; userProgramID?: number | null }>) => {
    const { userID, userProgramID } = call.body;
    findManaged(call, userID);
    const program = call.business.programs.find((one) => one.userProgramID === userProgramID);
    return { plans: withOrder(userProgramID ? (program?.phases ?? []) : phasesOf(call, userID)) };
  },

  [planWorkoutPaths.getList]: (call: Call<{ userid: number }>) => {
    findManaged(call, call.body.userid);
    return { plans: withOrder(phasesOf(call, call.body.userid)) };
  },
  [planWorkoutPaths.get]: (call: Call<{ userID: number; planID: number }>) => {
    const { userID, planID } = call.body;
    findManaged(call, userID);
    const plan = phasesOf(call, userID).find(({ id }) => id === planID);
    if (!plan) throw new Refusal(404, 'This training phase has been deleted', 404);
    return { plan };
  },
  [planWorkoutPaths.set]: (call: Call<{ plan: Phase; pushNextPlan: boolean }>) => {
    const { plan, pushNextPlan } = call.body;
    const { order, ...phase } = plan;
    place(call, findOwner(call, plan.id), phase, pushNextPlan);
  },
  [planWorkoutPaths.add]: (call: Call<{ userid: number; plan: Omit<Phase, 'id'> }>) => {
    refuseClients(call);
    findManaged(call, call.body.userid);
    return { code: 0, id: placeNew(call, call.body.userid, call.body.plan) };
  },
  [planWorkoutPaths.saveAs]: (call: Call<{ id: number; plan: Omit<Phase, 'id'> }>) => {
    const { id, plan } = call.body;
    const copyID = placeNew(call, findOwner(call, id), plan);
    copyWorkouts(call, id, copyID);
    return { code: 0, id: copyID };
  },
  [planWorkoutPaths.extend]: extend,
  [planWorkoutPaths.delete]: remove,
};

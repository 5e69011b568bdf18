/*
 * Reads programs and their phases from the store. Programs are stored by user ID, and phases
 * either by `userProgramID` or, for a program made for one client, by user ID.
 * `getUserProgramsFromState` filters and sorts the stored programs, and the selectors for the core
 * program and the selected phase build on its result. The other selectors return stored data as it
 * is.
 */
import { weakMapMemoize } from 'reselect';
import { getShownPhase } from '@/common/programs/phases';
import { filterUserPrograms, sortUserPrograms } from '@/common/programs/programs';
import { type ProgramPhaseList, type ProgramsAndPlans, SubscribeType, type UserProgram } from '@/common/programs/types';
import * as User from '@/common/user/selectors';
import { defaultFetchStatus, type FetchStatus } from '@/core/requests/fetchStatus';
import type { RootState } from '@/core/store/state';

type LoadedPrograms = { data?: UserProgram[]; status?: FetchStatus };
/**
 * A shared constant, so that repeated calls for a user without an entry return the same object and
 * don't cause new renders.
 */
const notLoaded: LoadedPrograms = { status: defaultFetchStatus };
const noPhases: ProgramPhaseList = { data: [], status: defaultFetchStatus };

/**
 * Caches the result by the identity of the stored entry and by `isTrainer`. Filtering and sorting
 * create new arrays, so without the cache each call would look like a change. It also means that a
 * reducer must replace an entry rather than modify it. Missing `data` stays undefined, which keeps
 * "not loaded" distinct from an empty list.
 */
const arrange = weakMapMemoize(
  ({ data, ...entry }: LoadedPrograms, isTrainer: boolean): LoadedPrograms => ({
    ...entry,
    data: data && sortUserPrograms(filterUserPrograms({ userPrograms: data, isTrainer })),
  }),
);

/** A user's programs that the current user can see, in the order of the plan tab. */
export const getUserProgramsFromState = (state: RootState, userID: number) => {
  const stored = state.userPrograms.programs[userID];
  // The role is that of the current user, not of `userID`: a trainer who looks at a client's
  // programs also gets the empty ones.
  return stored ? arrange(stored, User.isTrainer(state)) : notLoaded;
};

/** The selected user's core program. */
export const getCoreUserProgram = (state: RootState) =>
  getUserProgramsFromState(state, User.id(state)).data?.find(
    ({ subscribeType }) => subscribeType === SubscribeType.Core,
  ) ?? null;

/**
 * Returns the programs unfiltered and in stored order, wrapped in a new object at each call.
 */
export const getProgramsAndPlansFromState = ({ userPrograms }: RootState, userID: number): ProgramsAndPlans => ({
  programs: userPrograms.programs[userID]?.data,
  tpsbyUserProgramID: userPrograms.trainingPlans.byUserProgramID,
  tpsByUserID: userPrograms.trainingPlans.byUserID,
});

export const getUserProgramPlanFromState = ({ userPrograms }: RootState) => userPrograms.trainingPlans.byUserProgramID;
export const getCustomProgramPlanFromState = ({ userPrograms }: RootState) => userPrograms.trainingPlans.byUserID;

/** The phases of a program. Without a `userProgramID`, those of the program that was made for this client only. */
export const getPlansFromTrainingPlans = (
  { byUserID, byUserProgramID }: RootState['userPrograms']['trainingPlans'],
  userID: number,
  userProgramID?: number | null,
) => (userProgramID ? byUserProgramID[userProgramID] : byUserID[userID]) ?? noPhases;
/**
 * Returns the whole phase list, including its status and selected phase.
 */
export const getPlanDataStatusFromState = (
  { userPrograms }: RootState,
  userID: number,
  userProgramID?: number | null,
) => getPlansFromTrainingPlans(userPrograms.trainingPlans, userID, userProgramID);

/** The selected phase of the client's first program. */
export const getSelectedPhase = (state: RootState, userID: number) => {
  // Without programs, `program` is undefined and the phases are looked up by user ID, just as for
  // a program made for this client.
  const [program] = getUserProgramsFromState(state, userID).data ?? [];
  return getShownPhase(getPlanDataStatusFromState(state, userID, program?.userProgramID));
};

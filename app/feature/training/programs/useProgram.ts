import { useCallback, useMemo } from 'react';
import { useDispatch } from 'react-redux';
import { getShownPhase } from '@/common/programs/phases';
import { getPlanDataStatusFromState } from '@/common/programs/selectors';
import type { UserProgram } from '@/common/programs/types';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getContent } from '@/feature/training/programs/content';
import { getWorkoutPlanFiltersCount } from '@/feature/training/programs/phases/selectors';
import { convertPlanWorkoutsForRendering } from '@/feature/training/programs/workoutTexts';
import { openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { FROM, MODES } from '@/feature/training/workoutTracker/types';

/** Returns the name of the program. For a client's own program, the title contains the client's name. */
export const useProgramTitle = (program: UserProgram | undefined, userID: number) => {
  const firstName = useAppSelector((state) => User.firstName(User.profileById(state, userID)));
  if (program?.userProgramID) return program.name;
  return firstName ? strings.phase.titleOf(firstName) : strings.phase.title;
};

/** Returns the data for a section of the plan tab: the selected phase of the program and its workouts. */
export const useProgram = (program: UserProgram, userID: number) => {
  const dispatch = useDispatch();
  const { userProgramID = null } = program;
  const phases = useAppSelector((state) => getPlanDataStatusFromState(state, userID, userProgramID));
  const phase = getShownPhase(phases);
  const planID = phase?.id ?? 0;
  const list = useAppSelector(({ planWorkouts }) => planWorkouts.byId[planID]);
  const data = list?.data;
  const openWorkout = useCallback(
    (id: number) =>
      dispatch(
        openWorkoutDef({
          id,
          mode: MODES.NORMAL,
          planId: planID,
          userProgramID,
          messageID: null,
          qlUsageInfo: null,
          from: FROM.FROM_PLAN,
        }),
      ),
    [dispatch, planID, userProgramID],
  );
  return {
    content: useAppSelector((state) => getContent(state, userID, program)),
    filtersCount: useAppSelector((state) => getWorkoutPlanFiltersCount(state, planID)),
    isLoading: list?.status?.status === Status.Loading,
    isTrainer: useAppSelector((state) => User.isTrainer(state)),
    openWorkout,
    phase,
    phases,
    title: useProgramTitle(program, userID),
    total: list?.total ?? 0,
    workouts: useMemo(() => convertPlanWorkoutsForRendering(data), [data]),
  };
};

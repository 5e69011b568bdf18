import { forkJoin, map, mergeMap, type Observable, of } from 'rxjs';
import { mergeNewPlan } from '@/common/programs/phases';
import type { ProgramsAndPlans } from '@/common/programs/types';
import { catchFailure } from '@/core/requests/helpers';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';

/** Loads the client's programs and then the phases of each. Completes without a value if the programs can't be loaded. */
export const getProgramsAndPlans$ = (
  { getState }: StoreHandle,
  { programService, User }: Services,
): Observable<ProgramsAndPlans> => {
  const state = getState();
  const userID = User.getClientContext(state);
  const { byUserID, byUserProgramID } = state.userPrograms.trainingPlans;
  return programService.getUserProgramList$(userID).pipe(
    mergeMap(({ data: { programs } }) => {
      const loaded: ProgramsAndPlans = { programs, tpsbyUserProgramID: {}, tpsByUserID: {} };
      if (!programs.length) return of(loaded);
      const lists = programs.map(({ userProgramID }) =>
        programService.getUserProgramTrainingPlanListWithCatch$(userID, userProgramID ?? undefined),
      );
      return forkJoin(lists).pipe(
        map((all) => {
          all.forEach(({ plans }, index) => {
            const { userProgramID } = programs[index];
            if (!plans.length) return;
            if (userProgramID) {
              loaded.tpsbyUserProgramID[userProgramID] = mergeNewPlan(byUserProgramID[userProgramID], plans);
            } else loaded.tpsByUserID[userID] = mergeNewPlan(byUserID[userID], plans);
          });
          return loaded;
        }),
      );
    }),
    catchFailure(),
  );
};

import { forkJoin, map, mergeMap, type Observable, of } from 'rxjs';
import { mergeNewPlan } from '@/common/programs/phases';
import type { ProgramsAndPlans } from '@/common/programs/types';
import { answerFailure } from '@/core/requests/helpers';
import { isRefusal } from '@/core/server/failures';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';

/**
 * Loads the client's programs and then the phases of each. If the programs can't be loaded now, emits `undefined`, so that the
 * caller can try again later. Completes without a value if the server refuses.
 */
export const getProgramsAndPlans$ = (
  { getState }: StoreHandle,
  { programService, User }: Services,
): Observable<ProgramsAndPlans | undefined> => {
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
            if (plans && !plans.length) return;
            const [stored, key, known] = userProgramID
              ? [loaded.tpsbyUserProgramID, userProgramID, byUserProgramID[userProgramID]]
              : [loaded.tpsByUserID, userID, byUserID[userID]];
            // Keep the stored phases if they couldn't be loaded. Otherwise the program's workouts would disappear.
            const phases = plans ? mergeNewPlan(known, plans) : known;
            if (phases) stored[key] = phases;
          });
          return loaded;
        }),
      );
    }),
    answerFailure((failure) => (isRefusal(failure) ? [] : [undefined])),
  );
};

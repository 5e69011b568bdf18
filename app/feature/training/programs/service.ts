import { map } from 'rxjs';
import type { TrainingPlanPhase, UserProgram } from '@/common/programs/types';
import { catchFailure } from '@/core/requests/helpers';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { programPaths as paths } from '@/feature/training/programs/paths';

/** Returns the program or phase with a name. The name is empty if the server has sent none. */
const withName = <Named extends UserProgram | TrainingPlanPhase>(one: Named): Named => ({
  ...one,
  name: one.name ?? '',
});

/** Loads the programs of a client. */
export class ProgramService {
  constructor(readonly service: RequestService) {}

  getUserProgramList$(userID: number) {
    return this.service
      .read$<{ programs: UserProgram[] }>({ url: paths.getUserProgramList, body: { userID } })
      .pipe(map(({ data }) => ({ data: { programs: readList(listIn(data, 'programs'), withName, 'id') } })));
  }

  getUserProgram$(userID: number) {
    return this.service.read$({ url: `/${paths.getUserProgram}`, body: { userID } });
  }

  /**
   * Loads the phases of a program. `userProgramID` is the client's subscription to a program of the business. Without
   * it, loads the phases of the client's own program.
   */
  getUserProgramTrainingPlanList$(userID: number, userProgramID?: number | null) {
    const body = { userID, userProgramID };
    return this.service
      .read$<{ plans: TrainingPlanPhase[] }>({ url: paths.getUserProgramTrainingPlanList, body })
      .pipe(map(({ data }) => ({ data: { plans: readList(listIn(data, 'plans'), withName, 'id') } })));
  }

  /** Like `getUserProgramTrainingPlanList$`, but `plans` is `undefined` after an error. */
  getUserProgramTrainingPlanListWithCatch$(userID: number, userProgramID?: number) {
    return this.getUserProgramTrainingPlanList$(userID, userProgramID).pipe(
      map(({ data }) => ({ plans: data.plans })),
      catchFailure({ plans: undefined }),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    programService: ProgramService;
  }
}

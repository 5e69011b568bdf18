import { map } from 'rxjs';
import type { TrainingPlanPhase, UserProgram } from '@/common/programs/types';
import { catchFailure } from '@/core/requests/helpers';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { programPaths as paths } from '@/feature/training/programs/paths';

/** What lacks its name stands among the others all the same. */
const withName = <Named extends UserProgram | TrainingPlanPhase>(one: Named): Named => ({
  ...one,
  name: one.name ?? '',
});

/** The programs that a client follows. */
export class ProgramService {
  constructor(readonly service: RequestService) {}

  getUserProgramList$(userID: number) {
    return this.service
      .read$<{ programs: UserProgram[] }>({ url: paths.getUserProgramList, body: { userID } })
      .pipe(map(({ data }) => ({ data: { programs: readList(data.programs, withName, 'id') } })));
  }

  getUserProgram$(userID: number) {
    return this.service.read$({ url: `/${paths.getUserProgram}`, body: { userID } });
  }

  /** The phases of a program: of the client's own one without a subscription. */
  getUserProgramTrainingPlanList$(userID: number, userProgramID?: number | null) {
    const body = { userID, userProgramID };
    return this.service
      .read$<{ plans: TrainingPlanPhase[] }>({ url: paths.getUserProgramTrainingPlanList, body })
      .pipe(map(({ data }) => ({ data: { plans: readList(data.plans, withName, 'id') } })));
  }

  /** The same, for callers who can do without the phases of a program. */
  getUserProgramTrainingPlanListWithCatch$(userID: number, userProgramID?: number) {
    return this.getUserProgramTrainingPlanList$(userID, userProgramID).pipe(
      map(({ data }) => ({ plans: data.plans })),
      catchFailure({ plans: [] as TrainingPlanPhase[] }),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    programService: ProgramService;
  }
}

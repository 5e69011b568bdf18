import { map } from 'rxjs';
import { searchEither$ } from '@/common/search/plainSigns';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { programLibraryPaths as paths } from '@/feature/training/programs/library/paths';
import type { MasterPhase, MasterProgram, ProgramListName } from '@/feature/training/programs/library/types';

/** Loads the business's programs, which trainers assign to clients and groups. */
export class MasterProgramService {
  constructor(private readonly service: RequestService) {}

  getList$(userID: number, type: ProgramListName) {
    return this.programs$(paths.getList, { userID, type, includeHQ: true });
  }
  /** Loads the phases of a program. */
  getTrainingPlanList$(id: number) {
    return this.service
      .read$<{ plans: MasterPhase[] }>({ url: paths.getTrainingPlanList, body: { id } })
      .pipe(map(({ data }) => readList(listIn(data, 'plans'), 'id', 'name')));
  }
  search$(searchTerm: string) {
    const ask$ = (name: string) => this.programs$(paths.search, { searchTerm: name });
    return searchEither$(searchTerm, ask$, ({ length }) => length);
  }

  private programs$(url: string, body: object) {
    return this.service
      .read$<{ programs: MasterProgram[] }>({ url, body })
      .pipe(map(({ data }) => readList(listIn(data, 'programs'), 'id', 'name')));
  }
}

declare module '@/core/store/state' {
  interface Services {
    masterProgramService: MasterProgramService;
  }
}

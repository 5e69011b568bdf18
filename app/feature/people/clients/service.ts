import { map } from 'rxjs';
import { searchEither$ } from '@/common/search/plainSigns';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { clientPaths as paths } from '@/feature/people/clients/paths';
import type { Trainer } from '@/feature/people/clients/types/trainers';

/** The request for a list of trainers. Without `count`, the response contains all trainers. */
type TrainerRequest = { searchTerm?: string; locationID?: number; start: number; count?: number };

/** Requests for the staff to whom clients can be assigned. */
export class TrainerService {
  constructor(private readonly service: RequestService) {}

  getList$({ searchTerm, ...request }: TrainerRequest) {
    const ask$ = (name?: string) =>
      this.service
        .read$<{ trainers: Trainer[]; total: number }>({
          url: paths.getTrainerList,
          body: { ...request, searchTerm: name },
        })
        .pipe(map(({ data }) => ({ trainers: readList(listIn(data, 'trainers'), 'id'), total: data.total })));
    return searchTerm ? searchEither$(searchTerm, ask$, ({ total }) => total) : ask$();
  }
}

declare module '@/core/store/state' {
  interface Services {
    trainerService: TrainerService;
  }
}

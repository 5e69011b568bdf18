import { map } from 'rxjs';
import type { Look } from '@/core/server/additions';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { trainerNotePaths as paths } from '@/feature/people/trainerNotes/paths';
import type { NoteType, TrainerNote } from '@/feature/people/trainerNotes/types';

/** Notes that come at a time. */
const PAGE = 10;
type ListAnswer = { trainerNotes?: TrainerNote[]; total?: number };

/** What staff note down about clients. */
export class TrainerNoteService {
  constructor(readonly service: RequestService) {}

  private send$<Data>(url: string, body: object) {
    return this.service.read$<Data>({ url, body }).pipe(onlyAccepted);
  }

  /** A client's notes, newest first, from the one after `start` on. */
  getList$(userid: number, searchTerm?: string, filterType?: string, start = 0, count = PAGE) {
    const body = { userid, searchTerm: searchTerm || undefined, start, count, filterType: filterType || undefined };
    return this.send$<ListAnswer>(paths.getList, body).pipe(
      map(({ data }) => {
        const trainerNotes = readList(data.trainerNotes, 'id');
        return { data: { trainerNotes, total: data.total ?? start + trainerNotes.length } };
      }),
    );
  }

  /** The note of a workout; without an id when it has none. */
  get$(userid: number, type: NoteType, attachTo: number) {
    return this.send$<Partial<TrainerNote>>(paths.get, { userid, type, attachTo });
  }

  add$(
    userid: number,
    content: string,
    type: NoteType,
    attachTo: number | null,
    injury: boolean,
    look: Look<unknown, number[]>,
  ) {
    const body = { userid, content, type, attachTo: attachTo ?? undefined, injury };
    return this.service.add$({ url: paths.add, body }, look);
  }

  save$(id: number, content: string, injury = false) {
    return this.service.set$({ url: paths.set, body: { id, content, injury }, record: recordOf(id) });
  }

  delete$(id: number) {
    return this.service.remove$({ url: paths.delete, body: { id }, record: recordOf(id) });
  }
}

const recordOf = (id: number) => `note ${id}`;

declare module '@/core/store/state' {
  interface Services {
    trainerNoteService: TrainerNoteService;
  }
}

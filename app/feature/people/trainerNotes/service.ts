import { map, mergeMap, type Observable, of } from 'rxjs';
import { searchEither$ } from '@/common/search/plainSigns';
import { NotThere } from '@/core/server/failures';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Lookup } from '@/core/server/types';
import { trainerNotePaths as paths } from '@/feature/people/trainerNotes/paths';
import type { NoteText, NoteType, TrainerNote } from '@/feature/people/trainerNotes/types';

/** The number of notes in a page. */
const PAGE = 10;
/** The number of notes in each request while the service looks for a single one. */
const LOOK_AT = 50;
type ListAnswer = { trainerNotes?: TrainerNote[]; total?: number };

/** The notes that staff write about clients. */
export class TrainerNoteService {
  constructor(readonly service: RequestService) {}

  private send$<Data>(url: string, body: object) {
    return this.service.read$<Data>({ url, body }).pipe(onlyAccepted);
  }

  /** Loads a client's notes from position `start` on, newest first. */
  getList$(userid: number, searchTerm?: string, filterType?: string, start = 0, count = PAGE) {
    const ask$ = (text?: string) => {
      const body = { userid, searchTerm: text, start, count, filterType: filterType || undefined };
      return this.send$<ListAnswer>(paths.getList, body).pipe(
        map(({ data }) => {
          const trainerNotes = readList(listIn(data, 'trainerNotes'), 'id');
          return { data: { trainerNotes, total: data.total ?? start + trainerNotes.length } };
        }),
      );
    };
    return searchTerm ? searchEither$(searchTerm, ask$, ({ data }) => data.total) : ask$();
  }

  /** The note of a workout. It has no id if the workout has no note. */
  get$(userid: number, type: NoteType, attachTo: number) {
    return this.send$<Partial<TrainerNote>>(paths.get, { userid, type, attachTo });
  }

  add$(
    userid: number,
    content: string,
    type: NoteType,
    attachTo: number | null,
    injury: boolean,
    look: Lookup<unknown, number[]>,
  ) {
    const body = { userid, content, type, attachTo: attachTo ?? undefined, injury };
    return this.service.add$({ url: paths.add, body }, look);
  }

  /**
   * Loads a note's current version from the server. Searches the list page by page, because the server can't send a
   * single note.
   */
  private find$(id: number, userID: number, start = 0): Observable<TrainerNote> {
    return this.getList$(userID, undefined, undefined, start, LOOK_AT).pipe(
      mergeMap(({ data: { trainerNotes, total } }) => {
        const found = trainerNotes.find((note) => note.id === id);
        const next = start + trainerNotes.length;
        if (found) return of(found);
        if (next === start || next >= total) throw new NotThere('The note is gone');
        return this.find$(id, userID, next);
      }),
    );
  }

  /** Emits the text and the pin that the server has saved. */
  save$(id: number, userID: number, edit: Edit<NoteText>) {
    return this.service
      .set$({
        url: paths.set,
        record: records.trainerNote(id),
        read$: (own) =>
          new TrainerNoteService(own)
            .find$(id, userID)
            .pipe(map(({ content, injury = false }): NoteText => ({ content, injury }))),
        edit,
        // Usually, a text that another user has changed isn't overwritten. If `seen` has no text, this is a new note
        // that the server has from an earlier attempt. Only its author can have written that text, so overwrite it.
        texts: edit.seen.content ? ['content'] : [],
        body: ({ content, injury }) => ({ id, content, injury }),
      })
      .pipe(map(({ sent: { content, injury } }): NoteText => ({ content, injury })));
  }

  /** Deletes a note, unless its text has changed since the user has `seen` it. */
  delete$(id: number, userID: number, seen?: string) {
    return this.service.remove$<unknown, TrainerNote>({
      url: paths.delete,
      record: records.trainerNote(id),
      read$: (own) => new TrainerNoteService(own).find$(id, userID),
      seen: seen === undefined ? undefined : { content: seen },
      body: { id },
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    trainerNoteService: TrainerNoteService;
  }
}

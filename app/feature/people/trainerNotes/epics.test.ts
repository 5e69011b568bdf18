import { applyMiddleware, combineReducers, createStore } from 'redux';
import { firstValueFrom, type Observable, of, Subject, throwError } from 'rxjs';
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { ChangedMeanwhile } from '@/core/server/failures';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import {
  deleteTrainerNote,
  getFilteredNotes,
  getMoreTrainerNotes,
  getSearchedNotes,
  getTrainerNote,
  getTrainerNotes,
  resetNoteFilter,
  resetNoteSearch,
  saveTrainerNote,
  updateNoteFilter,
  updateNoteSearch,
  updateNotes,
  updateSearchNoteListById,
  updateWorkoutNote,
} from '@/feature/people/trainerNotes/actions';
import { trainerNoteEpics } from '@/feature/people/trainerNotes/epics';
import { trainerNotePaths as paths } from '@/feature/people/trainerNotes/paths';
import { notesReducer, persist } from '@/feature/people/trainerNotes/reducer';
import { getFailure, getShownList, getWorkoutNote } from '@/feature/people/trainerNotes/selectors';
import { TrainerNoteService } from '@/feature/people/trainerNotes/service';
import type { NotesState, NoteText } from '@/feature/people/trainerNotes/types';
import { failureOf } from '@/ui/loading/NoContent';

const CLARA = 11;

const done = () => of({} as any);

/**
 * Starts the notes with a server that responds when the test says. `requests` has each request by its search term, filter and
 * start.
 */
const start = (delete$: () => Observable<any> = done) => {
  /** The workout whose notes are on screen. */
  let open: number | undefined;
  const requests: Record<string, Subject<unknown>> = {};
  const getList$ = (_userID: number, term = '', filter = '', from = 0) => {
    const request = new Subject<unknown>();
    requests[`${term}/${filter}/${from}`] = request;
    return request as any;
  };
  const services = servicesWith({
    trainerNoteService: {
      getList$,
      get$: (_userID, _type, workout) => {
        requests[`workout ${workout}`] = new Subject();
        return requests[`workout ${workout}`] as any;
      },
      add$: done,
      delete$,
      save$: (_id, _userID, { edited }) => of(edited as NoteText),
    },
    InfoBlock: { showAddedBlock: () => undefined, showSavedBlock: () => undefined } as any,
    NavigationService: {
      selectors: { screenParams: () => () => ({ id: CLARA, attachTo: open }), currentScreenKey: () => 'notes' } as any,
    },
  });
  const middleware = createEpicMiddleware(services);
  let infos = 0;
  const count = (slice = null, action: Action) => {
    if (showInfo.match(action)) infos += 1;
    return slice;
  };
  const userProfile = () => ({});
  const store = createStore(combineReducers({ notes: notesReducer, count, userProfile }), applyMiddleware(middleware));
  const state = () => store.getState() as unknown as RootState;
  middleware.run(trainerNoteEpics);
  return {
    send: store.dispatch,
    openWorkout: (workout: number) => {
      open = workout;
      store.dispatch(inPlace(getTrainerNote(CLARA, 'workout', workout)));
    },
    asked: () => Object.keys(requests),
    answer: (request: string, ...contents: string[]) => {
      const trainerNotes = contents.map((content) => ({ id: Number.parseInt(content, 36), content }));
      requests[request].next({ data: { trainerNotes, total: 12 } });
      requests[request].complete();
    },
    fail: (request: string, response?: object) =>
      requests[request].error(Object.assign(new Error('no reception'), { response })),
    countMessages: () => infos,
    shown: () => getShownList(state(), CLARA).notes.map(({ content }) => content),
    notes: () => state().notes,
    state,
  };
};

beforeEach(() => jest.useFakeTimers());

test('fast typing searches for the first and the last term, and a late response changes nothing', () => {
  const { send, asked, answer, shown } = start();
  for (const term of ['k', 'kn', 'kne', 'knee']) send(getSearchedNotes(CLARA, null, term));
  jest.advanceTimersByTime(500);
  expect(asked()).toEqual(['k//0', 'knee//0']);
  answer('knee//0', 'Knee hurts');
  answer('k//0', 'Keen', 'Likes karate');
  expect(shown()).toEqual(['Knee hurts']);
});

test('leaving the search ends it, also while the user is typing or results are loading', () => {
  const { send, asked, answer, notes } = start();
  send(getSearchedNotes(CLARA, null, 'k'));
  send(getSearchedNotes(CLARA, null, 'kn'));
  send(resetNoteSearch());
  jest.advanceTimersByTime(1000);
  answer('k//0', 'Keen');
  expect(asked()).toEqual(['k//0']);
  expect(notes()).toMatchObject({ searchTerm: '', isLoading: { [CLARA]: false }, searchListById: {} });
});

test('removing the filter during a search keeps the search', () => {
  const { send, answer, shown } = start();
  send(getSearchedNotes(CLARA, null, 'knee'));
  answer('knee//0', 'Knee hurts');
  send(updateNoteFilter(['pinned']));
  send(getFilteredNotes(CLARA, null, 'pinned'));
  answer('knee/pinned/0');
  expect(shown()).toEqual([]);
  jest.advanceTimersByTime(1000);
  send(getFilteredNotes(CLARA));
  answer('knee//0', 'Knee hurts');
  expect(shown()).toEqual(['Knee hurts']);
});

test('a filter that was chosen while all notes were loading keeps its loading indicator', () => {
  const { send, answer, notes } = start();
  send(getTrainerNotes(CLARA));
  send(updateNoteFilter(['pinned']));
  send(getFilteredNotes(CLARA, null, 'pinned'));
  answer('//0', 'Knee hurts');
  expect(notes().isLoading[CLARA]).toBe(true);
  answer('/pinned/0');
  expect(notes().isLoading[CLARA]).toBe(false);
});

test('the next page is requested once the list is loaded, and starts after its last note', () => {
  const { send, asked, answer, shown } = start();
  send(getTrainerNotes(CLARA));
  send(getMoreTrainerNotes(CLARA));
  expect(asked()).toEqual(['//0']);
  answer('//0', 'One', 'Three');
  send(getMoreTrainerNotes(CLARA));
  expect(asked()).toEqual(['//0', '//2']);
  // Somebody has added a note meanwhile, so the second page repeats one.
  answer('//2', 'Three', 'Fourteen');
  expect(shown()).toEqual(['One', 'Three', 'Fourteen']);
});

test('opening another client’s notes cancels the load of older notes, and hides its indicator', () => {
  const { send, answer, notes } = start();
  send(getTrainerNotes(CLARA));
  answer('//0', 'One', 'Two');
  send(getMoreTrainerNotes(CLARA));
  expect(notes().isAppending[CLARA]).toBe(true);
  send(getTrainerNotes(12));
  expect(notes().isAppending[CLARA]).toBe(false);
});

test('a workout whose note can’t be loaded changes nothing on the notes screen of the next workout', () => {
  const { send, openWorkout, answer, fail, shown, countMessages } = start();
  send(getTrainerNotes(CLARA));
  answer('//0', 'One', 'Two');
  for (const workout of [1, 2]) openWorkout(workout);
  fail('workout 1', { status: 404 });
  expect([shown(), countMessages()]).toEqual([['One', 'Two'], 0]);
  // The note of the first workout is loaded again after a change. The second one is still on screen.
  send(inPlace(getTrainerNote(CLARA, 'workout', 1)));
  fail('workout 2');
  expect(countMessages()).toBe(1);
});

test('a workout counts as one without a note only if the server has said so', () => {
  const { send, openWorkout, fail, state } = start();
  const noteOf = (workout: number) => getWorkoutNote(state(), CLARA, workout);
  send(updateNotes(CLARA, [{ id: 3, content: 'Slow squats', attachTo: 1 }], 1));
  for (const workout of [1, 2]) {
    openWorkout(workout);
    fail(`workout ${workout}`);
  }
  expect([noteOf(1)?.content, noteOf(2)]).toEqual(['Slow squats', undefined]);
  send(updateWorkoutNote(null, CLARA, 1));
  expect(noteOf(1)).toBe(null);
});

test('a workout keeps a note that was found by a search and couldn’t be deleted', async () => {
  const { send, state } = start(() => throwError(() => new Error('refused')));
  const note = { id: 3, content: 'Slow squats', attachTo: 1 };
  send(updateNoteSearch('squats'));
  send(updateSearchNoteListById(CLARA, [note], 1));
  send(deleteTrainerNote(3, CLARA, 1));
  await jest.advanceTimersByTimeAsync(0);
  expect(getWorkoutNote(state(), CLARA, 1)).toEqual(note);
});

test('known notes are reloaded silently, and a failure shows a message only after a pull to refresh', () => {
  const { send, fail, answer, shown, notes, countMessages } = start();
  send(getTrainerNotes(CLARA));
  answer('//0', 'One', 'Two');
  send(inPlace(getTrainerNotes(CLARA)));
  expect(notes().isLoading[CLARA]).toBe(false);
  fail('//0');
  expect([shown(), countMessages()]).toEqual([['One', 'Two'], 0]);
  send(getTrainerNotes(CLARA));
  expect(notes().isLoading[CLARA]).toBe(true);
  fail('//0');
  expect([shown(), countMessages(), notes().isLoading[CLARA]]).toEqual([['One', 'Two'], 1, false]);
});

test('a change of a note is shown at once, also if the list can’t be loaded', async () => {
  const { send, fail, answer, shown, notes, countMessages } = start();
  const save = (noteID: number | null, content: string) =>
    send(saveTrainerNote({ noteID, userID: CLARA, attachTo: null, content, injury: false }));
  send(getTrainerNotes(CLARA));
  answer('//0', '1 Knee hurts', '2 Likes music');
  save(1, 'Knee is well');
  await jest.advanceTimersByTimeAsync(0);
  fail('//0');
  expect([shown(), countMessages()]).toEqual([['Knee is well', '2 Likes music'], 0]);

  send(deleteTrainerNote(2, CLARA));
  await jest.advanceTimersByTimeAsync(0);
  fail('//0');
  expect([shown(), countMessages()]).toEqual([['Knee is well'], 0]);

  save(null, 'Hip hurts');
  await jest.advanceTimersByTimeAsync(0);
  expect(notes().isLoading[CLARA]).toBe(false);
  fail('//0');
  expect([shown(), countMessages()]).toEqual([['Hip hurts', 'Knee is well'], 0]);
  // The next load replaces the added note with the server's.
  send(inPlace(getTrainerNotes(CLARA)));
  answer('//0', '3 Hip hurts', '1 Knee is well');
  expect(notes().byId[CLARA].notes.map(({ id }) => id)).toEqual([3, 1]);
});

test('an added note of a workout is shown at once, and a search shows only the added notes that it would find', async () => {
  const { send, fail, answer, shown, notes, countMessages } = start();
  const save = async (attachTo: number | null, content: string) => {
    send(saveTrainerNote({ noteID: null, userID: CLARA, attachTo, content, injury: false }));
    await jest.advanceTimersByTimeAsync(0);
  };
  send(getTrainerNotes(CLARA));
  send(updateWorkoutNote(null, CLARA, 7));
  answer('//0', '1 Knee hurts');
  await save(7, 'Too heavy');
  fail('workout 7');
  fail('//0');
  expect(notes().workoutNote[7]).toMatchObject({ id: undefined, content: 'Too heavy' });
  expect([shown(), countMessages()]).toEqual([['Too heavy', '1 Knee hurts'], 0]);

  send(getSearchedNotes(CLARA, null, 'knee'));
  answer('knee//0', '1 Knee hurts');
  await save(null, 'Hip hurts');
  await save(null, 'Knee is well');
  fail('knee//0');
  expect([shown(), countMessages()]).toEqual([['Knee is well', '1 Knee hurts'], 0]);
});

test('refused notes show the refusal, and notes without a response show that there is no connection', () => {
  const { send, fail, state } = start();
  const typeAfter = (response?: object) => {
    send(getTrainerNotes(CLARA));
    fail('//0', response);
    return failureOf(getFailure(state(), CLARA));
  };
  expect(typeAfter({ status: 403, data: { code: 403 } })).toBe('noPrivilege');
  expect(typeAfter()).toBe('connection');
});

test('the phone stores the newest notes of the clients who were opened last', async () => {
  const list = Array.from({ length: 45 }, (_, id) => ({ id, content: 'Fit' }));
  const clients = Array.from({ length: 400 }, (_, id) => 400 - id);
  const state = clients.map((id) => updateNotes(id, list, 45)).reduce(notesReducer, undefined) as NotesState;
  const keep = async (notes: NotesState): Promise<NotesState['byId']> => (await afterRestart(persist, notes))?.byId;
  const kept = await keep(state);
  expect(Object.keys(kept)).toHaveLength(30);
  expect(kept[1]).toEqual({ notes: list.slice(0, 20), total: 45 });
  // An older version of the app has stored these notes.
  expect(await keep({ ...state, byId: { 400: state.byId[400] }, recent: [] })).toHaveProperty('400');
});

test('pinning a note keeps a colleague’s new text, and no unread text is overwritten', async () => {
  const notes = Array.from({ length: 60 }, (_, id) => ({ id, content: id === 55 ? 'Knee is well' : 'Fit' }));
  const requests = fakeServer(({ url, body: { start, count } }) =>
    url.endsWith(paths.getList) ? { data: { trainerNotes: notes.slice(start, start + count), total: 60 } } : {},
  );
  const service = new TrainerNoteService(new RequestService('https://api.test'));
  const save = (id: number, content: string, injury: boolean) =>
    firstValueFrom(
      service.save$(id, CLARA, { seen: { content: 'Knee hurts', injury: false }, edited: { content, injury } }),
    );
  await save(55, 'Knee hurts', true);
  expect(requests.at(-1)?.body).toEqual({ id: 55, content: 'Knee is well', injury: true });
  await expect(save(55, 'Hip hurts', false)).rejects.toEqual(
    new ChangedMeanwhile({ content: 'Knee is well', injury: false }),
  );
  // A deleted note isn't created again.
  await expect(save(70, 'Hip hurts', false)).rejects.toMatchObject({ response: { status: 404 } });
});

test('the filter of one client’s notes doesn’t keep the loading indicator of another client’s notes', () => {
  const { send, answer, notes } = start();
  send(getTrainerNotes(CLARA));
  send(updateNoteFilter(['pinned']));
  send(getFilteredNotes(12, null, 'pinned'));
  answer('//0', 'Knee hurts');
  expect(notes().isLoading).toEqual({ [CLARA]: false, 12: true });
});

test('without a filter, the loading indicator doesn’t wait for the results of the former filter', () => {
  const { send, answer, notes } = start();
  send(getTrainerNotes(CLARA));
  answer('//0', 'Knee hurts');
  send(updateNoteFilter(['pinned']));
  send(getFilteredNotes(CLARA, null, 'pinned'));
  // The trainer opens the notes again.
  send(resetNoteSearch());
  send(resetNoteFilter());
  send(inPlace(getTrainerNotes(CLARA)));
  expect(notes().isLoading).toEqual({ [CLARA]: false });
});

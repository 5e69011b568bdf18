import { isFoundIn } from '@/common/search/plainSigns';
import { mapEntries } from '@/core/persistence/mapEntries';
import { pickNewest } from '@/core/persistence/newest';
import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/people/trainerNotes/actions';
import type { NoteList, NotesState, NoteToSave, ShownNote, UnsavedNote } from '@/feature/people/trainerNotes/types';

/** The number of clients whose notes are stored on the device. */
const CLIENTS = 30;
/** The number of notes that are stored for each client. */
const NOTES = 20;
/** The number of workouts whose notes are stored on the device. */
const WORKOUTS = 50;

/**
 * Keeps the last notes for the next start. A text that was being saved during a kill counts as unsaved, since it may not have
 * arrived.
 */
export const persist: SlicePersistence<NotesState> = {
  blacklist: ['isLoading', 'isAppending', 'isSingleNoteLoading', 'failure', 'filter', 'searchTerm', 'searchListById'],
  transforms: [
    {
      branches: ['unsaved'],
      onPersist: (unsaved: UnsavedNote[]) => unsaved.map((note) => ({ ...note, isSending: false })),
    },
    {
      branches: ['byId'],
      onPersist: (byId: NotesState['byId'], _name, { recent }) =>
        // Also use the keys of `byId`, because older versions of the app didn't store `recent`.
        mapEntries(pickIds(byId, [...recent, ...Object.keys(byId)].slice(0, CLIENTS)), ({ notes, total }) => ({
          notes: notes.slice(0, NOTES),
          total,
        })),
    },
    {
      branches: ['workoutNote'],
      // Keeps the notes of the newest workouts, which have the highest ids.
      onPersist: (notes: NotesState['workoutNote']) => pickNewest(notes, WORKOUTS),
    },
  ],
};

const initialState: NotesState = {
  byId: {},
  recent: [],
  searchListById: {},
  workoutNote: {},
  filter: [],
  searchTerm: '',
  isLoading: {},
  isAppending: {},
  isSingleNoteLoading: {},
  unsaved: [],
};

/**
 * Adds a page to a list. Leaves out notes that the list already has: the page repeats some if a note was added
 * meanwhile. If nothing is new, `notes` stays the same array, because the list requests the next page for each new
 * array.
 */
const append = ({ notes }: NoteList = { notes: [], total: 0 }, more: ShownNote[], total: number): NoteList => {
  const added = more.filter(({ id }) => !notes.some((note) => note.id === id));
  return { notes: added.length ? [...notes, ...added] : notes, total };
};

const withNew = ({ notes, total }: NoteList, note: ShownNote): NoteList => ({
  notes: [note, ...notes],
  total: total + 1,
});

const without = ({ notes, total }: NoteList, id: number): NoteList => {
  const left = notes.filter((note) => note.id !== id);
  return { notes: left, total: total - (notes.length - left.length) };
};

const isSame = (one: NoteToSave, other: NoteToSave) =>
  one.userID === other.userID &&
  one.noteID === other.noteID &&
  one.attachTo === other.attachTo &&
  one.content === other.content;

/**
 * Returns the ids of the stored notes that already have the text of the new note. If the response gets lost, the new
 * note can then be told apart from them on the server.
 */
const findSame = ({ byId, searchListById, workoutNote }: NotesState, { userID, content }: NoteToSave) => {
  const notes = [
    ...(byId[userID]?.notes ?? []),
    ...(searchListById[userID]?.notes ?? []),
    ...Object.values(workoutNote),
  ];
  return notes.flatMap((note) => (note?.content === content ? (note.id ?? []) : []));
};

export const notesReducer = createReducer(initialState, (on) => {
  on.addCase(actions.updateNotes, (state, { payload: { userID, data, total } }) => {
    state.byId[userID] = { notes: data, total };
    state.recent = [userID, ...state.recent.filter((id) => id !== userID)].slice(0, CLIENTS);
  })
    .addCase(actions.appendNotes, ({ byId }, { payload: { userID, data, total } }) => {
      byId[userID] = append(byId[userID], data, total);
    })
    .addCase(actions.forgetNotes, ({ byId, searchListById, workoutNote }, { payload: { userID, attachTo } }) => {
      delete byId[userID];
      delete searchListById[userID];
      if (attachTo !== undefined) delete workoutNote[attachTo];
    })
    .addCase(actions.notesFailed, (state, { payload }) => {
      state.failure = payload;
    })
    .addCase(actions.updateSearchNoteListById, ({ searchListById }, { payload: { id, data, total } }) => {
      searchListById[id] = { notes: data, total };
    })
    .addCase(actions.appendSearchNoteListById, ({ searchListById }, { payload: { id, data, total } }) => {
      searchListById[id] = append(searchListById[id], data, total);
    })
    .addCase(actions.cleanSearchNoteListById, ({ searchListById }, { payload: { id } }) => {
      delete searchListById[id];
    })
    .addCase(actions.updateNoteFilter, (state, { payload: { filter } }) => {
      state.filter = filter;
      // Removes the search results, because they belong to the last filter.
      state.searchListById = {};
    })
    .addCase(actions.resetNoteFilter, (state) => {
      state.filter = [];
    })
    .addCase(actions.updateNoteSearch, (state, { payload: { searchTerm } }) => {
      state.searchTerm = searchTerm;
    })
    .addCase(actions.resetNoteSearch, (state) => {
      state.searchTerm = '';
    })
    .addCase(actions.toggleLoading, (state, { payload: { userID, isLoading } }) => {
      state.isLoading[userID] = isLoading;
    })
    .addCase(actions.toggleAppending, (state, { payload: { userID, isAppending } }) => {
      state.isAppending[userID] = isAppending;
    })
    .addCase(actions.singleNoteToggleLoading, (state, { payload: { attachTo, isLoading } }) => {
      state.isSingleNoteLoading[attachTo] = isLoading;
    })
    .addCase(actions.updateWorkoutNote, ({ workoutNote }, { payload: { trainerNote, attachTo } }) => {
      workoutNote[attachTo] = trainerNote;
    })
    .addCase(actions.trainerNoteAdded, ({ byId, searchListById, searchTerm }, { payload: { userID, note } }) => {
      const isNewIn = (list?: NoteList): list is NoteList =>
        list !== undefined && (note.id === undefined || !list.notes.some(({ id }) => id === note.id));
      if (isNewIn(byId[userID])) byId[userID] = withNew(byId[userID], note);
      const found = searchListById[userID];
      if (isNewIn(found) && isFoundIn(note.content, searchTerm)) searchListById[userID] = withNew(found, note);
    })
    .addCase(actions.trainerNoteSaved, (state, { payload: { id, userID, saved } }) => {
      const lists = [state.byId[userID]?.notes, state.searchListById[userID]?.notes, Object.values(state.workoutNote)];
      for (const note of lists.flat()) if (note?.id === id) Object.assign(note, saved);
    })
    .addCase(actions.trainerNoteDeleted, (state, { payload: { id, userID } }) => {
      for (const lists of [state.byId, state.searchListById]) {
        if (lists[userID]) lists[userID] = without(lists[userID], id);
      }
      for (const [workout, note] of Object.entries(state.workoutNote)) {
        if (note?.id === id) state.workoutNote[Number(workout)] = null;
      }
    })
    .addCase(actions.saveTrainerNote, (state, { payload }) => {
      const { noteID, before, content } = payload;
      const known = before?.content === content ? before.known : findSame(state, payload);
      // Keeps the text until the server has accepted it. If the user only pins a note, there is no text that could be lost.
      if (noteID === null || !known.includes(noteID)) state.unsaved.push({ ...payload, known, isSending: true });
    })
    .addCase(actions.forgetUnsavedNote, (state, { payload }) => {
      state.unsaved = state.unsaved.filter((note) => !isSame(note, payload));
    })
    .addCase(actions.returnUnsavedNote, ({ unsaved }, { payload }) => {
      for (const note of unsaved) if (isSame(note, payload)) note.isSending = false;
    });
});

import type { TransitionType } from '@/common/navigation/types';
import { createAction } from '@/core/store/action';
import type { NoteText, NoteToSave, NoteType, ShownNote } from '@/feature/people/trainerNotes/types';

type Workout = number | null;

// Actions of screens

/** Loads the newest notes of a client, without a filter. */
export const getTrainerNotes = createAction('TRAINER_NOTE_GET_LIST', (id: number) => ({ payload: { id } }));
/** Reloads the notes on screen. If a filter or a search hides some of the notes, also reloads the complete list. */
export const reloadTrainerNotes = createAction('TRAINER_NOTE_RELOAD', (userID: number) => ({ payload: { userID } }));
/** Opens a client's notes. With `attachTo`, the note of that workout is shown above them. */
export const openTrainerNote = createAction(
  'TRAINER_NOTE_OPEN',
  (id: number, attachTo?: number, transitionType?: TransitionType) => ({ payload: { id, attachTo, transitionType } }),
);
export const openTrainerNoteFilter = createAction('TRAINER_NOTE_OPEN_FILTER', (id: number, attachTo?: Workout) => ({
  payload: { id, attachTo },
}));
/** Loads the notes that match the filter and the search term. If `filter` is missing, removes the current filter. */
export const getFilteredNotes = createAction(
  'TRAINER_NOTE_GET_FILTERED_NOTE',
  (id: number, attachTo?: Workout, filter?: string) => ({ payload: { id, attachTo, filter } }),
);
/** Saves a note. The store keeps its text until the server has accepted it. */
export const saveTrainerNote = createAction<NoteToSave>('TRAINER_NOTE_SAVE_NOTE');
export const deleteTrainerNote = createAction(
  'TRAINER_NOTE_DELETE',
  (id: number, userID: number, attachTo?: Workout) => ({
    payload: { id, userID, attachTo },
  }),
);
/** Loads the next page of older notes for the list on screen. */
export const getMoreTrainerNotes = createAction('TRAINER_NOTE_LOAD_MORE', (userID: number) => ({
  payload: { userID },
}));
/** Searches notes by their text. An empty term returns to the list before the search. */
export const getSearchedNotes = createAction(
  'TRAINER_NOTE_GET_SEARCHED_NOTE',
  (userID: number, attachTo: Workout | undefined, searchTerm: string) => ({
    payload: { userID, attachTo, searchTerm },
  }),
);
/** Loads the note of a workout. */
export const getTrainerNote = createAction('TRAINER_NOTE_GET', (userID: number, type: NoteType, attachTo: number) => ({
  payload: { userID, type, attachTo },
}));

const listOf = (userID: number, data: ShownNote[], total: number) => ({ payload: { userID, data, total } });
const searchListOf = (id: number, data: ShownNote[], total: number) => ({ payload: { id, data, total } });

export const updateNotes = createAction('UPDATE_NOTES', listOf);
export const appendNotes = createAction('APPEND_NOTES', listOf);
/** Removes the stored notes of a client, or that of one of the client's workouts. */
export const forgetNotes = createAction('NOTES_FORGET', (userID: number, attachTo?: number) => ({
  payload: { userID, attachTo },
}));
/** Dispatched if a client's notes couldn't be loaded. Without an error code, no response arrived. */
export const notesFailed = createAction('NOTES_FAILED', (userID: number, errorCode?: number) => ({
  payload: { userID, errorCode },
}));
export const updateNoteFilter = createAction('NOTES_UPDATE_FILTER', (filter: string[]) => ({ payload: { filter } }));
export const resetNoteFilter = createAction('NOTES_RESET_FILTER');
export const updateSearchNoteListById = createAction('NOTES_UPDATE_SEARCH_LIST_BY_ID', searchListOf);
export const appendSearchNoteListById = createAction('NOTES_APPEND_SEARCH_LIST_BY_ID', searchListOf);
export const cleanSearchNoteListById = createAction('NOTES_CLEAN_SEARCH_LIST_BY_ID', (id: number) => ({
  payload: { id },
}));
export const toggleLoading = createAction('NOTES_TOGGLE_LOADING', (userID: number, isLoading: boolean) => ({
  payload: { userID, isLoading },
}));
export const toggleAppending = createAction('NOTES_TOGGLE_APPENDING', (userID: number, isAppending: boolean) => ({
  payload: { userID, isAppending },
}));
/** Shows or hides the loading indicator in place of the note about a workout. */
export const singleNoteToggleLoading = createAction(
  'SINGLE_NOTE_TOGGLE_LOADING',
  (attachTo: number, isLoading: boolean) => ({ payload: { attachTo, isLoading } }),
);
export const updateNoteSearch = createAction('NOTES_UPDATE_SEARCH', (searchTerm: string) => ({
  payload: { searchTerm },
}));
/** Ends the search, also one that is still waiting or loading. */
export const resetNoteSearch = createAction('NOTES_RESET_SEARCH');
export const updateWorkoutNote = createAction(
  'UPDATE_WORKOUT_NOTE',
  (trainerNote: ShownNote | null, userID: number, attachTo: number) => ({
    payload: { trainerNote, userID, attachTo },
  }),
);
/** Shows a new note above the others until the list has been loaded again. */
export const trainerNoteAdded = createAction('NOTES_ADDED', (userID: number, note: ShownNote) => ({
  payload: { userID, note },
}));
/** Stores the text and the pin that the server has saved. */
export const trainerNoteSaved = createAction('NOTES_SAVED', (id: number, userID: number, saved: NoteText) => ({
  payload: { id, userID, saved },
}));
/** Removes a deleted note. */
export const trainerNoteDeleted = createAction('NOTES_DELETED', (id: number, userID: number) => ({
  payload: { id, userID },
}));
/** Drops an unsaved text after the server has accepted it, or the user has discarded it. */
export const forgetUnsavedNote = createAction<NoteToSave>('NOTES_FORGET_UNSAVED');
/** Offers a text for editing again after the server has refused it or couldn't be reached. */
export const returnUnsavedNote = createAction<NoteToSave>('NOTES_RETURN_UNSAVED');

import type { TransitionType } from '@/common/navigation/types';
import { createAction } from '@/core/store/action';
import type { NoteText, NoteToSave, NoteType, TrainerNote } from '@/feature/people/trainerNotes/types';

type Workout = number | null;

// What screens ask for

/** Loads the newest of all notes of a client. */
export const getTrainerNotes = createAction('TRAINER_NOTE_GET_LIST', (id: number) => ({ payload: { id } }));
/** Loads the list on screen anew, and the one that it narrows. */
export const reloadTrainerNotes = createAction('TRAINER_NOTE_RELOAD', (userID: number) => ({ payload: { userID } }));
/** Opens a client's notes, over those of a workout its own one. */
export const openTrainerNote = createAction(
  'TRAINER_NOTE_OPEN',
  (id: number, attachTo?: number, transitionType?: TransitionType) => ({ payload: { id, attachTo, transitionType } }),
);
export const openTrainerNoteFilter = createAction('TRAINER_NOTE_OPEN_FILTER', (id: number, attachTo?: Workout) => ({
  payload: { id, attachTo },
}));
/** Loads the notes that match the filter and the term that is searched for. Without a filter it is taken away. */
export const getFilteredNotes = createAction(
  'TRAINER_NOTE_GET_FILTERED_NOTE',
  (id: number, attachTo?: Workout, filter?: string) => ({ payload: { id, attachTo, filter } }),
);
/** A text that was written is kept until the server has taken it. */
export const saveTrainerNote = createAction<NoteToSave>('TRAINER_NOTE_SAVE_NOTE');
export const deleteTrainerNote = createAction(
  'TRAINER_NOTE_DELETE',
  (id: number, userID: number, attachTo?: Workout) => ({
    payload: { id, userID, attachTo },
  }),
);
/** Loads the next older notes of the list on screen. */
export const getMoreTrainerNotes = createAction('TRAINER_NOTE_LOAD_MORE', (userID: number) => ({
  payload: { userID },
}));
/** Finds notes by their text. An empty term leads back to the list before the search. */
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

// What changes the slice

const listOf = (userID: number, data: TrainerNote[], total: number) => ({ payload: { userID, data, total } });
const searchListOf = (id: number, data: TrainerNote[], total: number) => ({ payload: { id, data, total } });

export const updateNotes = createAction('UPDATE_NOTES', listOf);
export const appendNotes = createAction('APPEND_NOTES', listOf);
/** It isn't known any more what was noted about a client, or about one of the client's workouts. */
export const forgetNotes = createAction('NOTES_FORGET', (userID: number, attachTo?: number) => ({
  payload: { userID, attachTo },
}));
/** Notes of a client couldn't be loaded. Without an error code there was no response. */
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
export const toggleLoading = createAction('NOTES_TOGGLE_LOADING', (isLoading: boolean) => ({ payload: { isLoading } }));
export const singleNoteToggleLoading = createAction('SINGLE_NOTE_TOGGLE_LOADING', (isSingleNoteLoading: boolean) => ({
  payload: { isSingleNoteLoading },
}));
export const updateNoteSearch = createAction('NOTES_UPDATE_SEARCH', (searchTerm: string) => ({
  payload: { searchTerm },
}));
/** Ends the search, also one that is still being typed or loaded. */
export const resetNoteSearch = createAction('NOTES_RESET_SEARCH');
export const updateWorkoutNote = createAction(
  'UPDATE_WORKOUT_NOTE',
  (trainerNote: TrainerNote | null, userID: number, attachTo: number) => ({
    payload: { trainerNote, userID, attachTo },
  }),
);
/** The server has saved this text and pin of a note. */
export const trainerNoteSaved = createAction('NOTES_SAVED', (id: number, userID: number, saved: NoteText) => ({
  payload: { id, userID, saved },
}));
/** The server has deleted a note. */
export const trainerNoteDeleted = createAction('NOTES_DELETED', (id: number, userID: number) => ({
  payload: { id, userID },
}));
/** The server has taken a text, or its writer has given it up. */
export const forgetUnsavedNote = createAction<NoteToSave>('NOTES_FORGET_UNSAVED');
/** The server has refused a text, or couldn't be reached. */
export const returnUnsavedNote = createAction<NoteToSave>('NOTES_RETURN_UNSAVED');

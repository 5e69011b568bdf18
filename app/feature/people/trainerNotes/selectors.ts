import { createSelector } from 'reselect';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import type { RootState } from '@/core/store/state';
import { type NoteList, type NoteToSave, noteType } from '@/feature/people/trainerNotes/types';

const NONE: NoteList = { notes: [], total: 0 };

export const getFilter = ({ notes }: RootState) => notes.filter[0] || undefined;
/** True if a filter or a search hides some of the notes. */
export const isNarrowed = (state: RootState) => Boolean(getFilter(state) || state.notes.searchTerm);
/** True if the filter hides this new note. The note of a workout is shown separately. */
export const isLeftOut = (state: RootState, { noteID, userID, attachTo, injury }: NoteToSave) => {
  const filter = state.notes.searchListById[userID] && getFilter(state);
  const isNew = noteID === null && !attachTo;
  return isNew && (filter === noteType.workout || (filter === noteType.pinned && !injury));
};
const findShown = (state: RootState, userID: number): NoteList | undefined =>
  state.notes[isNarrowed(state) ? 'searchListById' : 'byId'][userID];
/** The notes on screen, as far as they are loaded. */
export const getShownList = (state: RootState, userID: number) => findShown(state, userID) ?? NONE;
/** True if the list on screen has been loaded. It may be empty. */
export const isLoaded = (state: RootState, userID: number) => findShown(state, userID) !== undefined;
/** Why a client's notes couldn't be loaded. Without an error code there was no response. */
export const getFailure = createSelector(
  ({ notes: { failure } }: RootState, userID: number) => (failure?.userID === userID ? failure.errorCode : undefined),
  (errorCode) => configFetchStatus(Status.Error, errorCode),
);
/** The note of a workout. `null` if it has none, and `undefined` if that isn't known. */
export const getWorkoutNote = (
  { notes: { byId, workoutNote } }: RootState,
  userID: number,
  attachTo?: number | null,
) => {
  if (!attachTo) return null;
  const known = workoutNote[attachTo];
  return known === undefined ? byId[userID]?.notes.find((note) => note.attachTo === attachTo) : known;
};
/** A text about this client that couldn't be saved, and that the user can edit again. */
export const getReturnedNote = ({ notes }: RootState, userID: number) =>
  notes.unsaved.find((note) => note.userID === userID && !note.isSending);

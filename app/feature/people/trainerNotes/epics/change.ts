import { concat, map, mergeMap, type Observable, of, tap } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { nameClientOnceLeft } from '@/common/user/nameClientOnceLeft';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, isConnected } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import type { Lookup } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  deleteTrainerNote,
  forgetUnsavedNote,
  getTrainerNote,
  reloadTrainerNotes,
  resetNoteFilter,
  returnUnsavedNote,
  saveTrainerNote,
  toggleLoading,
  trainerNoteAdded,
  trainerNoteDeleted,
  trainerNoteSaved,
  updateWorkoutNote,
} from '@/feature/people/trainerNotes/actions';
import { getShownList, getWorkoutNote, isLeftOut } from '@/feature/people/trainerNotes/selectors';
import { type NoteToSave, noteType, type ShownNote, type TrainerNote } from '@/feature/people/trainerNotes/types';

const { error, errorAdd, errorDelete, errorNoConnection, errorSave } = strings.dialogs;

type Text = NonNullable<NoteToSave['before']>;
/** Looks for the added note among the client's newest notes. */
const findNew$ = ({ userID, attachTo }: NoteToSave, { content, known }: Text, { trainerNoteService }: Services) => {
  const isNew = (note: TrainerNote) =>
    note.content === content && (note.attachTo ?? null) === attachTo && !known.includes(note.id);
  return trainerNoteService.getList$(userID).pipe(map(({ data }) => data.trainerNotes.find(isNew)?.id));
};

/**
 * Returns the id of the note on the server, or `null` if it isn't there. A new note may have arrived although the response was
 * lost. It then gets the current text instead of being added again.
 */
const findArrived = (note: NoteToSave, services: Services) =>
  note.noteID || !note.before ? of(note.noteID) : findNew$(note, note.before, services).pipe(map((id) => id ?? null));

const saveNoteEpic: Epic = (actions, { getState }, services) => {
  const { InfoBlock, trainerNoteService } = services;
  return actions.pipe(
    ofType(saveTrainerNote),
    exhaustRepeats(({ payload: note }) => {
      const { noteID, userID, attachTo, content, injury } = note;
      const kind = attachTo ? noteType.workout : noteType.general;
      const reloads = [
        ...(attachTo ? [inPlace(getTrainerNote(userID, kind, attachTo))] : []),
        // The client's own list also contains the notes about workouts.
        inPlace(reloadTrainerNotes(userID)),
      ];
      /** Shows a new note at once, so that its author doesn't write it again if the reload gets lost. */
      const showAdded = (id?: number) => {
        const added: ShownNote = { id, content, injury, type: kind, attachTo, date: convertToUtc(new Date()) };
        return [trainerNoteAdded(userID, added), ...(attachTo ? [updateWorkoutNote(added, userID, attachTo)] : [])];
      };
      const save = (id: number | null): Observable<Action[]> => {
        if (id) {
          // `seen` is missing for a new note. If the server already has it with an older text, replace its text and its pin
          // completely.
          const { seen = { content: '', injury: !injury } } = note;
          const edit = { seen, edited: { content, injury } };
          return trainerNoteService.save$(id, userID, edit).pipe(
            tap(InfoBlock.showSavedBlock),
            map((saved) => [
              trainerNoteSaved(id, userID, saved),
              // Without a `noteID`, this is a new note that has arrived although its response was lost. So add it to the list.
              ...(noteID ? [] : showAdded(id)),
              ...reloads,
            ]),
          );
        }
        const notes = getState().notes.byId[userID]?.notes ?? [];
        const look: Lookup<unknown, number[]> = {
          mark: notes.flatMap(({ id }) => id ?? []),
          isShown: (known) =>
            notes.some((one) => one.content === content && (one.id === undefined || !known.includes(one.id))),
          find$: (known) => findNew$(note, { content, known }, services),
          // `findArrived` has already looked for this note on the server. So another note with the same text isn't this one.
          maybeAdded: false,
        };
        return trainerNoteService.add$(userID, content, kind, attachTo, injury, look).pipe(
          tap(InfoBlock.showAddedBlock),
          map(() => [...showAdded(), ...reloads]),
        );
      };
      return isConnected().pipe(
        mergeMap((connected) => {
          if (!connected) return of(returnUnsavedNote(note), showInfo('', errorNoConnection));
          return findArrived(note, services).pipe(
            mergeMap(save),
            mergeMap((shown) => [
              forgetUnsavedNote(note),
              // Removes a filter that would hide the new note from its author.
              ...(isLeftOut(getState(), note) ? [resetNoteFilter()] : []),
              ...shown,
            ]),
            nameClientOnceLeft(userID, getState(), services),
            catchFailure<Action>(returnUnsavedNote(note), showInfo(error, noteID ? errorSave : errorAdd)),
          );
        }),
      );
    }),
  );
};

const deleteNoteEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteTrainerNote),
    mergeMap(({ payload: { id, userID, attachTo } }) =>
      isConnected().pipe(
        mergeMap((connected) => {
          if (!connected) return of(showInfo('', errorNoConnection));
          const state = getState();
          const notes = [getWorkoutNote(state, userID, attachTo), ...getShownList(state, userID).notes];
          const shown = notes.find((note) => note?.id === id);
          return concat(
            of(toggleLoading(userID, true), ...(attachTo ? [updateWorkoutNote(null, userID, attachTo)] : [])),
            services.trainerNoteService.delete$(id, userID, shown?.content).pipe(
              mergeMap(() => [
                trainerNoteDeleted(id, userID),
                toggleLoading(userID, false),
                inPlace(reloadTrainerNotes(userID)),
              ]),
              nameClientOnceLeft(userID, state, services),
              catchFailure<Action>(
                showInfo(error, errorDelete),
                ...(attachTo ? [updateWorkoutNote(shown ?? null, userID, attachTo)] : []),
                toggleLoading(userID, false),
              ),
            ),
          );
        }),
      ),
    ),
  );

export const changeNotesEpics = combineEpics(saveNoteEpic, deleteNoteEpic);

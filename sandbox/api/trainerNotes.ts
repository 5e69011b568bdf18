/*
 * Lets staff list, read, add, change and delete notes about their clients. All handlers reach the
 * notes through `notesFor`, which checks the role and the right to manage the client. They change
 * the list it returns in place, so `notesOf` has to hand out the stored array itself.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { trainerNotePaths as paths } from '@/feature/people/trainerNotes/paths';
import { attachDataType, noteType, type TrainerNote } from '@/feature/people/trainerNotes/types';
import { type Api, type Call, Refusal } from '../api';
import { planOf } from '../seed/calendar';
import { notesOf } from '../seed/trainerNotes';
import { findManaged } from './user';

/** Returns the notes about a client. Only staff can read them. */
const notesFor = (call: Call, userID: number) => {
  if (call.business.profiles[call.account.id].type === 'client') throw new Refusal(403, 'Only staff can do this', 403);
  return notesOf(call.business, findManaged(call, userID).id);
};

/**
 * A request to change or delete names just the note, so this searches all users' notes for its
 * owner. `notesFor` then checks the permission for that owner before anything is returned. The
 * index is valid for both arrays only because they are the same one.
 */
const find = (call: Call<{ id: number }>) => {
  for (const [userID, notes] of Object.entries(call.business.trainerNotes)) {
    const index = notes.findIndex(({ id }) => id === call.body.id);
    if (index >= 0) return { notes: notesFor(call, Number(userID)), index };
  }
  throw new Refusal(404, 'This note has been deleted', 404);
};

type ListRequest = { userid: number; searchTerm?: string; filterType?: string; start: number; count: number };
type NewNote = { userid: number; content: string; type: TrainerNote['type']; attachTo?: number; injury: boolean };

export const trainerNotesApi: Api = {
  [paths.getList]: (call: Call<ListRequest>) => {
    const { userid, searchTerm = '', filterType, start, count } = call.body;
    // Pinned isn't a note type but the `injury` flag, so that filter looks at another field. An
    // empty search term matches every note.
    const matches = ({ content, type, injury }: TrainerNote) =>
      content.toLowerCase().includes(searchTerm.toLowerCase()) &&
      (!filterType || (filterType === noteType.pinned ? injury : type === filterType));
    const found = notesFor(call, userid).filter(matches);
    // `total` counts all matches, not just the page: with 25 found, a start of 20 and a count of
    // 10, 5 notes and a total of 25 are sent.
    return { trainerNotes: found.slice(start, start + count), total: found.length };
  },
  [paths.get]: (call: Call<Pick<NewNote, 'userid' | 'attachTo'>>) =>
    notesFor(call, call.body.userid).find(({ attachTo }) => attachTo === call.body.attachTo),
  [paths.add]: (call: Call<NewNote>) => {
    const { userid, content, type, attachTo, injury } = call.body;
    if (!content.trim()) throw new Refusal(406, 'The note is empty', 406);
    // If the workout isn't in the client's plan, the note is still added, but without an
    // attachment.
    const workout = attachTo ? planOf(call.business, userid).find(({ id }) => id === attachTo) : undefined;
    const { firstName, lastName } = call.business.profiles[call.account.id];
    // New notes go to the front, so the list runs from the latest to the oldest added.
    notesFor(call, userid).unshift({
      id: call.business.nextNoteID++,
      content,
      type,
      injury,
      ...(workout && {
        attachTo,
        attachData: { type: attachDataType.dailyWorkout, title: workout.title, date: workout.date },
      }),
      createdBy: { firstName, lastName },
      date: convertToUtc(new Date()),
    });
  },
  [paths.set]: (call: Call<Pick<TrainerNote, 'id' | 'content' | 'injury'>>) => {
    const { notes, index } = find(call);
    Object.assign(notes[index], { content: call.body.content, injury: call.body.injury });
  },
  [paths.delete]: (call: Call<{ id: number }>) => {
    const { notes, index } = find(call);
    notes.splice(index, 1);
  },
};

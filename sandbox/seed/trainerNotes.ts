/*
 * Writes plausible notes about a client when they are first asked for. `notesOf` looks in
 * `trainerNotes` and calls `makeNotes` only if there is no entry yet. `makeNotes` combines general
 * remarks with remarks about tracked workouts from the client's plan, and sorts them by date. The
 * texts are picked by user id, so they don't depend on chance, but the note ids depend on the
 * order in which clients are opened.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { attachDataType, noteType, type TrainerNote } from '@/feature/people/trainerNotes/types';
import { WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import type { Business, Seed } from '../business';
import { planOf } from './calendar';

declare module '../business' {
  interface Business {
    /** The notes about each client, the newest first. Read them with `notesOf`, which generates them at the first call. */
    trainerNotes: Record<number, TrainerNote[]>;
    /**
     * Shared by the notes of all clients, so that an id is unique across them.
     */
    nextNoteID: number;
  }
}

const general: [content: string, injury?: boolean][] = [
  ['Left ankle still stiff after long runs. Keep the jumps low and finish with the calf stretch.', true],
  ['Prefers early mornings. Needs ten minutes to warm up before anything heavy.'],
  ['Wants to take the stairs at work without getting out of breath.'],
  ['Talked about sleep: five to six hours on work nights. Agreed on lights out at half past ten.'],
  ['Allergic to latex, so only the fabric bands.'],
  ['On holiday in the last week of the month. Send two short workouts without equipment.'],
  ['Very motivated by numbers. Show the strength graph at the start of each session.'],
  ['Doctor has cleared light running again. No jumps until the next check.', true],
  ['Skips breakfast on training days. Suggested a banana and yogurt half an hour before.'],
  ['Shoulder mobility better on the right. Repeat the movement screen next month.'],
  ['Asked about the small group on Saturdays. Would fit well, let the team know.'],
  ['New shoes made a difference, no more pain under the foot.', true],
  ['Gets nervous on the bench press without a spotter. Stay close.'],
  ['Birthday soon: a card from the team?'],
];
/**
 * Used in rotation for tracked workouts, starting at a position that depends on the user id.
 */
const aboutWorkouts = [
  'Squats went deep and steady. Add 2.5 kg next time.',
  'Cut the last set short, slept badly.',
  'Grip gave out before the back did. Try straps for the last two sets.',
  'Knee was fine today, also on the step-ups.',
  'Best session so far. Ready for the next phase.',
];

const authors = [people.trainer, people.sharedTrainer, people.owner].map(({ profile }) => ({
  firstName: profile.firstName,
  lastName: profile.lastName,
}));

const makeNotes = (business: Business, userID: number): TrainerNote[] => {
  const isFavourite = userID === people.fullClient.profile.id;
  // Other clients get up to five general notes: 103 % 6 = 1 gives one, while 102 % 6 = 0 gives
  // none. With a count of 0, the notes about workouts are skipped too.
  const count = isFavourite ? general.length : userID % 6;
  if (!count) return [];
  const nextID = () => business.nextNoteID++;
  const notes = general.slice(0, count).map((_, index): TrainerNote => {
    // Notes are about eleven days apart, the first three days ago. The minutes vary the time of
    // day by client and note.
    const date = dayjs()
      .subtract(3 + index * 11, 'day')
      .subtract(userID + index * 47, 'minute');
    // The user id shifts the starting point: client 103 begins at 103 % 14 = 5. As `count` is at
    // most the length of `general`, no text repeats for a client.
    const [content, injury = false] = general[(index + userID) % general.length];
    return {
      id: nextID(),
      content,
      type: noteType.general,
      injury,
      createdBy: authors[index % 4 === 3 ? 1 + (index % 2) : 0],
      date: convertToUtc(date),
    };
  });
  // Only workouts that were really done get a remark, so other calendar items and untracked
  // workouts drop out. The cast lets `includes` accept a type outside the list.
  const done = planOf(business, userID).filter(
    ({ type, status }) => status === 'tracked' && (WORKOUT_KINDS as readonly string[]).includes(type),
  );
  // Takes the last entries in the order of the plan: five for the main client, one for the others.
  // Without tracked workouts the result is empty.
  const ofWorkouts = done.slice(-(isFavourite ? aboutWorkouts.length : 1)).map(
    (workout, index): TrainerNote => ({
      id: nextID(),
      content: aboutWorkouts[(index + userID) % aboutWorkouts.length],
      type: noteType.workout,
      injury: false,
      attachTo: workout.id,
      attachData: { type: attachDataType.dailyWorkout, title: workout.title, date: workout.date },
      createdBy: authors[0],
      date: convertToUtc(dayjs(`${workout.date} 18:40`)),
    }),
  );
  // The dates are compared as text, in reverse, for the newest first. The two groups overlap in
  // time, so joining them isn't enough.
  return [...notes, ...ofWorkouts].sort((one, other) => (other.date ?? '').localeCompare(one.date ?? ''));
};

export const notesOf = (business: Business, userID: number) => {
  // An empty list is stored as well, so the notes are generated at most once per client. Workouts
  // tracked later don't add notes, and notes added to the returned list are kept.
  business.trainerNotes[userID] ??= business.newcomers.has(userID) ? [] : makeNotes(business, userID);
  return business.trainerNotes[userID];
};

export const seedTrainerNotes: Seed = (business) => {
  business.trainerNotes = {};
  business.nextNoteID = 1;
};

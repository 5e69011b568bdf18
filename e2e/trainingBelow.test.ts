// About: workoutTracker, workoutDef, cardio, exerciseLibrary

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { popToTop } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { openCardio } from '@/feature/training/cardio/actions';
import { openEditExercise, openSearchExercise } from '@/feature/training/exerciseLibrary/actions';
import { openDailyWorkout, openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { FROM, MODES } from '@/feature/training/workoutTracker/types';
import { planOf } from '../sandbox/seed/calendar';
import { closeBrowser, type Journey, journey, rest, send, skipHints, untilHome } from './journey';
import { startBelow } from './reception';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const { dialogs, cardioDetails } = strings;

/** A screen to open, the action that opens it again if that differs, and a text on it. */
type Look = { what: string; open: Action; again?: Action; reads: string };

const ofClients = ({ sandbox: { business } }: Journey): Look[] => {
  const find = (type: string) => {
    const item = planOf(business, CLARA).findLast((one) => one.type === type && one.status === 'scheduled');
    assert.ok(item, type);
    return item;
  };
  const video = find('workoutVideo');
  const { workoutID: id = 0 } = video.detail as { workoutID?: number };
  const define = (planId: number | null) =>
    openWorkoutDef({
      ...{ id, planId, mode: MODES.NORMAL, from: FROM.FROM_PLAN },
      ...{ userProgramID: null, messageID: null, qlUsageInfo: null },
    });
  return [
    { what: 'a video workout', open: openDailyWorkout({ id: video.id }), reads: 'START NOW' },
    {
      what: 'a workout of the phase, opened from another place',
      open: define(1),
      again: define(null),
      reads: 'START NOW',
    },
    { what: 'what was done in an activity', open: openCardio(find('cardio').id), reads: cardioDetails.bestStatsText },
  ];
};

const ofTrainers = ({ sandbox: { business } }: Journey): Look[] => {
  const exercise = [...business.exercises.values()].find(({ description }) => description);
  assert.ok(exercise?.description);
  return [
    { what: 'the library of exercises', open: openSearchExercise(), reads: 'Air Squat' },
    { what: 'one of them', open: openEditExercise({ id: exercise.id }), reads: exercise.description },
  ];
};

for (const [account, looksOf] of [['fullClient', ofClients] as const, ['trainer', ofTrainers] as const]) {
  test(`training data that a ${account} has loaded is available offline, also after a kill`, () =>
    journey(async (it) => {
      const { open } = it;
      let { page } = it;
      const look = async (opened: Action, { what, reads }: Look) => {
        await send(page, opened);
        // The tabs below may contain the same text.
        const inFront = page.locator(':not([inert] *)');
        const words = page.getByText(reads, { exact: true }).and(inFront).filter({ visible: true }).last();
        await words.waitFor({ timeout: 10_000 }).catch(() => assert.fail(`${what}: "${reads}" isn't there`));
        await rest(page, 500);
        const told = page.getByText(dialogs.errorNoConnection).and(inFront).filter({ visible: true });
        assert.equal(await told.count(), 0, `${what}: something lies over it`);
        await send(page, popToTop());
        await rest(page, 500);
      };

      await open(account);
      await untilHome(page);
      await skipHints(page, people[account].profile.id);
      const looks = looksOf(it);
      for (const one of looks) await look(one.open, one);
      ({ page } = await startBelow(it));
      for (const one of looks) await look(one.again ?? one.open, one);
    }));
}

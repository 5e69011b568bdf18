import assert from 'node:assert/strict';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { people } from '@/common/testing/people';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf } from '../sandbox/seed/dailyWorkouts';
import type { Journey } from './journey';

const TARA = people.trainer.profile.id;
const CLARA = people.fullClient.profile.id;

/**
 * Makes the next workout of Clara's program that starts with repetitions and a weight today's, on any weekday. `creator` has
 * planned it.
 */
export const planToday = ({ sandbox: { business } }: Journey, creator = TARA) => {
  const today = getAPIFormattedDate();
  const plan = planOf(business, CLARA);
  const next = plan.find(
    (item) =>
      item.type === 'workoutRegular' &&
      item.status === 'scheduled' &&
      item.date > today &&
      dayOf(business, CLARA, item).exercises?.[0].def.recordType === 'strength',
  );
  assert.ok(next);
  business.plans[CLARA] = plan.filter((item) => item.date !== today || !item.type.startsWith('workout'));
  return Object.assign(next, { date: today, createdBy: { id: creator } });
};

/** Has a trainer replace the first exercise of one of Clara's workouts, and returns the new one's name. */
export const replaceFirst = ({ sandbox: { business } }: Journey, id: number) => {
  const item = planOf(business, CLARA).find((one) => one.id === id && one.type.startsWith('workout'));
  assert.ok(item);
  const day = dayOf(business, CLARA, item);
  const [first, ...others] = day.exercises ?? [];
  const names = day.exercises?.map(({ def }) => def.name);
  const next = [...business.exercises.values()].find(
    ({ name, recordType }) => recordType === first.def.recordType && !names?.includes(name),
  );
  assert.ok(next);
  day.exercises = [{ ...first, def: { ...first.def, ...next } }, ...others];
  return next.name;
};

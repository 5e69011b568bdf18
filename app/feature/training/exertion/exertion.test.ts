import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import { ActionStream } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { forceRpe, rpeDone, rpeIsSaved, saveRpe } from '@/feature/training/exertion/actions';
import { rpeEpics } from '@/feature/training/exertion/epics';
import { rpeReducer } from '@/feature/training/exertion/reducer';
import { getRPELevel, RPE } from '@/feature/training/exertion/rpe';
import { updateWorkout } from '@/feature/training/workoutTracker/actions';

test('a workout that has to be rated asks until it has a rating', () => {
  const isAsked = (rpe: any) => RPE.forceToShowPRE({ rpe } as any, 5);
  const marked = rpeReducer({ 5: { value: 3, comment: 'ok' } }, forceRpe(5, true));
  const rated = rpeReducer(marked, saveRpe({ attachTo: 5, value: 7, comment: '' }));
  expect([{}, marked, rated].map(isAsked)).toEqual([false, true, false]);
  expect(marked[5]).toEqual({ value: 3, comment: 'ok', forceToShow: true });
});

test('a rating moves to the new id that a save gives its workout', () => {
  const rating = { value: 3, comment: '' };
  expect(rpeReducer({ 5: rating }, updateWorkout(8, 5))).toEqual({ 8: rating });
  expect(rpeReducer({ 5: rating }, updateWorkout(5, 5))).toEqual({ 5: rating });
});

test('ratings outside the scale get the name of its lowest or highest level', () => {
  expect([0, 7, 11].map(getRPELevel)).toEqual(['effortless', 'hard', 'beyond hard']);
});

test('a second press on "Done" saves nothing, but after an error message the client can try again at once', () => {
  jest.useFakeTimers();
  const actions = new ActionStream();
  const seen: Action[] = [];
  rpeEpics(actions, { getState: () => ({ rpe: {} }) } as any, servicesWith()).subscribe((action) => seen.push(action));
  const countSaves = () => seen.filter(rpeIsSaved.match).length;
  const done = rpeDone({ attachTo: 5, value: 7, comment: '', data: {} as any });
  actions.next(done);
  actions.next(done);
  expect(countSaves()).toBe(1);
  actions.next(showInfo('Error'));
  actions.next(done);
  expect(countSaves()).toBe(2);
});

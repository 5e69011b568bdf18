import { forceRpe, saveRpe } from '@/feature/exertion/actions';
import { rpeReducer } from '@/feature/exertion/reducer';
import { getRPELevel, RPE } from '@/feature/exertion/rpe';

test('a workout that is to be rated is asked about until it is', () => {
  const isAsked = (rpe: any) => RPE.forceToShowPRE({ rpe } as any, 5);
  const marked = rpeReducer({ 5: { value: 3, comment: 'ok' } }, forceRpe(5, true));
  const rated = rpeReducer(marked, saveRpe({ attachTo: 5, value: 7, comment: '' }));
  expect([{}, marked, rated].map(isAsked)).toEqual([false, true, false]);
  expect(marked[5]).toEqual({ value: 3, comment: 'ok', forceToShow: true });
});

test('ratings beyond the scale are called after its ends', () => {
  expect([0, 7, 11].map(getRPELevel)).toEqual(['effortless', 'hard', 'beyond hard']);
});

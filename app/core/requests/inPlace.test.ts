import { type Observable, of, throwError } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { startWithEndWith } from '@/core/requests/helpers';
import { inPlaceOf } from '@/core/requests/inPlace';
import { type Action, createAction } from '@/core/store/action';

const failed = createAction('FAILED');
const begun = createAction('BEGUN');
const ended = createAction('ENDED');
const stored = createAction('STORED');

const unanswered = Object.assign(new Error('Network Error'), { isAxiosError: true });
const answer = (status: number) => Object.assign(new Error(), { isAxiosError: true, response: { status, data: {} } });
const all = [begun(), showInfo('Error'), failed(), ended()];

test.each([
  { what: 'nothing without an answer', held: undefined, failure: unanswered, follows: all },
  { what: 'nothing after a refusal', held: undefined, failure: answer(404), follows: all },
  { what: 'something without an answer', held: {}, failure: unanswered, follows: [] },
  { what: 'something after a fault of the server’s', held: {}, failure: answer(500), follows: [] },
  { what: 'something that the server says is gone', held: {}, failure: answer(404), follows: [failed()] },
])('of $what only that is seen which takes nothing away', ({ held, failure, follows }) => {
  const load = (result$: Observable<Action>) => {
    const seen: unknown[] = [];
    const loud = { progress: startWithEndWith<Action>(begun(), ended()), fail: () => [showInfo('Error'), failed()] };
    result$.pipe(inPlaceOf(held, loud)).subscribe((next) => seen.push(next));
    return seen;
  };
  expect(load(throwError(() => failure))).toEqual(follows);
  expect(load(of(stored()))).toEqual(held ? [stored()] : [begun(), stored(), ended()]);
});

import { type Observable, of, Subject, throwError } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { inPlace, inPlaceOf, switchLoad, withLater } from '@/core/requests/inPlace';
import { type Action, createAction } from '@/core/store/action';

const failed = createAction('FAILED');
const progress = createAction<boolean>('PROGRESS');
const stored = createAction('STORED');

const unanswered = Object.assign(new Error('Network Error'), { isAxiosError: true });
const answer = (status: number) => Object.assign(new Error(), { isAxiosError: true, response: { status, data: {} } });
const all = [progress(true), showInfo('Error'), failed(), progress(false)];

const ask = createAction('ASK');
const silent = [progress(false)];

test.each([
  { what: 'a silent load without data', asked: inPlace(ask()), held: undefined, failure: unanswered, follows: all },
  { what: 'a silent load without a response', asked: inPlace(ask()), held: {}, failure: unanswered, follows: silent },
  {
    what: 'a silent load after a server error',
    asked: inPlace(ask()),
    held: {},
    failure: answer(500),
    follows: silent,
  },
  {
    what: 'a silent load with too many requests',
    asked: inPlace(ask()),
    held: {},
    failure: answer(429),
    follows: silent,
  },
  {
    what: 'a silent load of a deleted item',
    asked: inPlace(ask()),
    held: {},
    failure: answer(404),
    follows: [progress(false), failed()],
  },
  { what: 'a load after a change', asked: ask(), held: {}, failure: unanswered, follows: all },
])('$what reports only what the user must know', ({ asked, held, failure, follows }) => {
  const load = (result$: Observable<Action>) => {
    const seen: unknown[] = [];
    const loud = { progress, fail: () => [showInfo('Error'), failed()] };
    result$.pipe(inPlaceOf(asked, held, loud)).subscribe((next) => seen.push(next));
    return seen;
  };
  expect(load(throwError(() => failure))).toEqual(follows);
  const isSilent = follows !== all;
  expect(load(of(stored()))).toEqual(
    isSilent ? [progress(false), stored()] : [progress(true), stored(), progress(false)],
  );
});

test('a reload keeps the later pages that the user has loaded meanwhile, and shows no row twice', () => {
  const rows = (...ids: number[]) => ids.map((id) => ({ id }));
  // The second row was deleted, so the fourth has moved into the first page.
  expect(withLater(rows(1, 3, 4), rows(1, 2, 3, 4, 5), 3)).toEqual(rows(1, 3, 4, 5));
});

test('a silent load takes over the loading indicator of the load that it replaces, and hides no other one', () => {
  const load = createAction<number>('LOAD');
  const asks$ = new Subject<ReturnType<typeof load>>();
  const responses = [1, 2, 3].map(() => new Subject<Action>());
  const seen: unknown[] = [];
  const run = (asked: ReturnType<typeof load>) =>
    responses[asked.payload].pipe(inPlaceOf(asked, {}, { progress, fail: () => [showInfo('Error')] }));
  asks$.pipe(switchLoad(progress, run)).subscribe((next) => seen.push(next));
  asks$.next(inPlace(load(0)));
  expect(seen).toEqual([]);
  asks$.next(load(1));
  asks$.next(inPlace(load(2)));
  expect(seen).not.toContainEqual(progress(false));
  responses[2].error(unanswered);
  expect(seen.slice(-2)).toEqual([showInfo('Error'), progress(false)]);
});

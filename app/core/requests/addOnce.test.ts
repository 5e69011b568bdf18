/*
 * Checks `createAddOnce` against a small server: a list of what has arrived, and a network that
 * can fail. A press ends as "added", "found" or "failed", depending on whether the request, its
 * answer or the search for the entry gets through. The presses of a test mostly share one
 * `addOnce`, because it remembers the unconfirmed tries between them. What finally counts is how
 * often the entry is on the list.
 */
import { firstValueFrom, of, throwError } from 'rxjs';
import { createAddOnce } from '@/core/requests/addOnce';

type Fate = 'arrives' | 'lost on the way there' | 'lost on the way back' | 'refused';

/** A list on a server, and a user who adds to it. */
const start = () => {
  const kept: string[] = [];
  const net = { isDown: false };
  const addOnce = createAddOnce();
  const press = (text: string, fate: Fate = 'arrives') =>
    firstValueFrom(
      addOnce({
        wish: { text },
        add$: () => {
          // A status of 406 is a refusal: the server has added nothing, so nobody looks for the
          // entry.
          if (fate === 'refused') return throwError(() => ({ response: { status: 406 } }));
          // Stored before the answer is chosen, so "lost on the way back" leaves an entry although
          // the sender sees an error.
          if (fate !== 'lost on the way there') kept.push(text);
          return fate === 'arrives' ? of('added') : throwError(() => new Error('Network Error'));
        },
        find$: () =>
          net.isDown ? throwError(() => new Error('Network Error')) : of(kept.includes(text) ? 'found' : undefined),
      }),
    ).catch(() => 'failed');
  return { kept, net, press };
};

test('what has arrived although its answer got lost is neither told to have failed nor added again', async () => {
  const { kept, net, press } = start();
  expect(await press('Sleep more', 'lost on the way back')).toBe('found');

  net.isDown = true;
  expect(await press('Walk more', 'lost on the way back')).toBe('failed');
  // This request would arrive, but the search before it fails, so nothing is sent.
  expect(await press('Walk more')).toBe('failed');
  net.isDown = false;
  expect(await press('Walk more')).toBe('found');
  expect(kept).toEqual(['Sleep more', 'Walk more']);
});

test('what hasn’t arrived, was refused, or is wanted once more is added', async () => {
  const { kept, press } = start();
  expect(await press('Sleep more', 'lost on the way there')).toBe('failed');
  expect(await press('Sleep more')).toBe('added');
  // The last press was confirmed and forgotten, so this one is no repetition and is sent without a
  // search.
  expect(await press('Sleep more')).toBe('added');
  // A search would find the earlier entries and wrongly report success.
  expect(await press('Sleep more', 'refused')).toBe('failed');
  expect(await press('Sleep more')).toBe('added');
  expect(kept).toHaveLength(3);
});

test('an entry that is known by its time is found by that of each try', async () => {
  const kept: number[] = [];
  const addOnce = createAddOnce();
  // Each try looks only for its own time, so the search has to ask all the unconfirmed tries.
  const pressAt = (time: number, arrives: boolean, isDown = false) =>
    firstValueFrom(
      addOnce({
        wish: { amount: 250 },
        add$: () => {
          if (arrives) kept.push(time);
          return throwError(() => new Error('Network Error'));
        },
        find$: () => (isDown ? throwError(() => new Error('Network Error')) : of(kept.find((one) => one === time))),
      }),
    ).catch(() => 'failed');
  expect(await pressAt(1, false)).toBe('failed');
  // Looks for 1 in vain, sends 2, gets no answer, then looks for 1 and 2 and finds 2.
  expect(await pressAt(2, true)).toBe(2);
  expect(await pressAt(3, false)).toBe('failed');
  // The search for 3 is answered with nothing, so 4 is sent. It arrives, but its own search fails,
  // so the user is told of a failure.
  expect(await pressAt(4, true, true)).toBe('failed');
  expect(kept).toEqual([2, 4]);
});

test.each<[string, object]>([
  ['the entry is shown', { isShown: true }],
  ['the form was left', { form: 'opened anew' }],
])('the same wish is a new one once %s', async (_, change) => {
  const app = { isShown: false, form: 'opened' };
  const kept: number[] = [];
  const net = { isDown: true };
  // The screen's key is part of the name under which a try is remembered. From "opened anew", the
  // earlier try is no longer found.
  const addOnce = createAddOnce({ NavigationService: { selectors: { currentScreenKey: () => app.form } } });
  const press = () =>
    firstValueFrom(
      addOnce({
        wish: { amount: 250 },
        add$: () => {
          kept.push(250);
          return net.isDown ? throwError(() => new Error('Network Error')) : of('added');
        },
        find$: () =>
          net.isDown ? throwError(() => new Error('Network Error')) : of(kept.length ? 'found' : undefined),
        isShown: () => app.isShown,
      }),
    ).catch(() => 'failed');
  expect(await press()).toBe('failed');
  net.isDown = false;
  Object.assign(app, change);
  // A repetition would give "found", since the first press did arrive.
  expect(await press()).toBe('added');
  expect(kept).toHaveLength(2);
});

test('what was sent before the app was killed is looked for first', async () => {
  const add$ = jest.fn(() => of('added'));
  // A new `createAddOnce` for each press remembers nothing, as after a restart. Only `wasSent`
  // makes it search first.
  const press = (found?: string) =>
    firstValueFrom(createAddOnce()({ wish: {}, wasSent: true, add$, find$: () => of(found) }));
  expect([await press('found'), await press()]).toEqual(['found', 'added']);
  expect(add$).toHaveBeenCalledTimes(1);
});

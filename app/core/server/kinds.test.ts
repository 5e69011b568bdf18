import { EMPTY, firstValueFrom, lastValueFrom, of, throwError, toArray } from 'rxjs';
import type { Look } from '@/core/server/additions';
import { RequestContext, RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import { storage } from '@/platform/storage/storage';

type Fate = 'done' | 'lost' | 'refused' | 'gone';
const statuses = { done: 200, lost: 504, refused: 406, gone: 404 };

/** A server that meets each request with the next fate, and does all but what it refuses. */
const start = (...fates: Fate[]) => {
  const done: any[] = [];
  const requests = fakeServer(({ body }) => {
    const fate = fates.shift() ?? 'done';
    if (fate === 'done' || fate === 'lost') done.push(body);
    return { status: statuses[fate], data: fate === 'done' ? { id: done.length } : {} };
  });
  const service = new RequestService('https://api.test', new RequestContext());
  service.updateHeaders({ Authorization: 'Bearer ada' });
  return { done, requests, service };
};
const goal = (progress: number) => ({ url: 'goal/set', body: { id: 7, progress }, record: 'goal 7' });
const ended = (results: any) => lastValueFrom(results.pipe(toArray()));

test('a change whose answer gets lost is sent again before anybody reads that it failed', async () => {
  const { done, service } = start('lost', 'lost');
  expect(await firstValueFrom(service.set$(goal(40)))).toMatchObject({ status: 200 });
  expect(done).toHaveLength(3);

  const refused = start('refused');
  await expect(firstValueFrom(refused.service.set$(goal(40)))).rejects.toMatchObject({ response: { status: 406 } });
  expect(refused.requests).toHaveLength(1);

  const coded = start();
  fakeServer(() => ({ data: { code: 20 } }));
  await expect(firstValueFrom(coded.service.set$(goal(40)))).rejects.toMatchObject({
    response: { data: { code: 20 } },
  });
});

test('the newest wish for a record is the last that the server hears of it, and a second tap is no wish', async () => {
  const { done, service } = start('lost');
  const answers = [40, 60, 60, 40].map((progress) => ended(service.set$(goal(progress))));
  const other = ended(service.set$({ ...goal(1), record: 'goal 8' }));
  expect((await Promise.all([...answers, other])).map((all: any) => all.length)).toEqual([1, 1, 0, 1, 1]);
  expect(done.map(({ progress }) => progress)).toEqual([40, 1, 40, 60, 40]);
});

test('what reaches all up to now is wished anew while it is on its way, but not while it waits', async () => {
  const { done, service } = start();
  const read = { ...goal(100), isUpToNow: true };
  await Promise.all([read, read, read].map((wish) => ended(service.set$(wish))));
  expect(done).toHaveLength(2);
});

test('what is gone was removed by an earlier try, also by one before the last press; else it is a failure', async () => {
  const remove = { url: 'goal/delete', body: { id: 7 }, record: 'goal 7' };
  const { service } = start('lost', 'gone', 'gone', 'lost', 'lost', 'lost', 'gone');
  expect(await firstValueFrom(service.remove$(remove))).toEqual({ data: {}, status: 404 });
  await expect(firstValueFrom(service.remove$(remove))).rejects.toMatchObject({ response: { status: 404 } });
  await expect(firstValueFrom(service.remove$(remove))).rejects.toMatchObject({ response: { status: 504 } });
  expect(await firstValueFrom(service.remove$(remove))).toEqual({ data: {}, status: 404 });
});

test('what waits at a sign-out leaves in the name of its user, and nobody hears of it', async () => {
  const { requests, service } = start();
  const answer = later<any>();
  const sent = fakeServer(() => answer.promise);
  const changes = [40, 60, 80].map((progress) => ended(service.set$(goal(progress))));
  await new Promise(setImmediate);
  service.updateHeaders({ Authorization: '' });
  service.updateHeaders({ Authorization: 'Bearer ben' });
  await new Promise(setImmediate);
  // The last wish doesn't overtake the one before.
  expect(sent).toHaveLength(2);
  answer.give({});
  expect(await Promise.all(changes)).toEqual([[], [], []]);
  await new Promise(setImmediate);
  expect(requests).toHaveLength(0);
  expect(sent.map(({ body, headers }) => [body.progress, headers.Authorization])).toEqual([
    [40, 'Bearer ada'],
    [60, 'Bearer ada'],
    [80, 'Bearer ada'],
  ]);
});

describe('what is added', () => {
  const request = { url: 'goal/add', body: { text: 'Swim' } };
  /** The app and the server's list, where `known` stood before. */
  const add = ({ done, service }: ReturnType<typeof start>, find$?: Look<number, number>['find$']) =>
    ended(
      service.add$(
        request,
        { mark: done.length, find$: find$ ?? ((known) => of(done.length > known ? done.length : undefined)) },
        ({ id }: { id: number }) => id,
      ),
    );

  test('is there once, though its answer gets lost, the look as well, the app is killed and the user presses again', async () => {
    const phone = start('lost', 'lost');
    expect(await add(phone)).toEqual([1]);
    await expect(add(phone, () => EMPTY)).rejects.toMatchObject({ response: { status: 504 } });
    expect(phone.done).toHaveLength(2);

    const restarted = { ...phone, service: new RequestService('https://api.test', new RequestContext()) };
    // As long as nobody can say whether it is there, nothing is sent.
    const failure = new Error('No answer');
    await expect(add(restarted, () => throwError(() => failure))).rejects.toBe(failure);
    expect(await add(restarted)).toEqual([2]);
    expect(phone.done).toHaveLength(2);
    await add(restarted);
    expect(phone.done).toHaveLength(3);
  });

  test('is sent once more when it hasn’t arrived, was refused or is wanted again, and a second tap is no wish', async () => {
    const phone = start('refused', 'done', 'lost', 'done');
    const failed = (status: number) => ({ response: { status } });
    await expect(add(phone)).rejects.toMatchObject(failed(406));
    expect(await Promise.all([add(phone), add(phone)])).toEqual([[1], []]);
    const isMissing = () => of(undefined);
    await expect(add(phone, isMissing)).rejects.toMatchObject(failed(504));
    expect(await add(phone, isMissing)).toEqual([3]);
    expect(await add(phone)).toEqual([4]);
  });

  test('is one more when the screen that adds it shows the last one by then', async () => {
    const { done, service } = start('lost');
    const find$ = jest.fn(() => throwError(() => new Error('No answer')));
    const drink = (isShown: boolean) =>
      ended(service.add$(request, { find$, isShown: () => isShown }, ({ id }: { id: number }) => id));
    await expect(drink(false)).rejects.toMatchObject({ response: { status: 504 } });
    expect(await drink(true)).toEqual([2]);
    expect(done).toHaveLength(2);
  });

  test('is looked for first where its own place on the device says that it was sent, and noted nowhere else', async () => {
    const { done, service } = start('lost');
    const find$ = jest.fn(() => of(done[0]));
    const send = (mayBeThere: boolean) => ended(service.add$({ url: 'reply', body: 'Hi' }, { mayBeThere, find$ }));
    find$.mockReturnValueOnce(of(undefined));
    await expect(send(false)).rejects.toMatchObject({ response: { status: 504 } });
    expect(await storage.keys()).toEqual([]);
    expect(await send(true)).toEqual(['Hi']);
    expect(done).toHaveLength(1);
    await send(false);
    expect(done).toHaveLength(2);
  });
});
afterEach(async () => storage.remove(...(await storage.keys())));

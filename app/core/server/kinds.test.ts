/*
 * Runs changes, additions and removals through a real `RequestService` against a fake server, and
 * compares what the caller is told with what the server has applied. A test gives `start` one fate
 * per request, makes its changes and reads their outcome, mostly through `ended`. The order of the
 * fates matters, because the requests use them up one by one, repeats included. Several tests
 * install another `fakeServer` later, which then answers in place of the first one, so `done` and
 * `requests` from `start` no longer grow. A new service over the same storage plays the restarted
 * app.
 */
import { EMPTY, firstValueFrom, from, lastValueFrom, type Observable, of, throwError, toArray } from 'rxjs';
import { formSent, pressForm } from '@/core/requests/pressedForm';
import { RequestContext } from '@/core/server/context';
import { ChangedMeanwhile, isMaybeApplied, NotThere, Superseded } from '@/core/server/failures';
import { RequestService } from '@/core/server/RequestService';
import { reception } from '@/core/server/reception';
import { records } from '@/core/server/records';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import { passTime } from '@/core/server/testing/passTime';
import type { Lookup } from '@/core/server/types';
import { storage } from '@/platform/storage/storage';

passTime();
// Additions can leave notes in the storage that outlive their service. A leftover could make an
// equal addition in a later test look like a repeat.
afterEach(async () => storage.remove(...(await storage.keys())));

type Fate = 'done' | 'lost' | 'refused' | 'gone';
/**
 * By `isRefusal`, 406 and 404 are a clear no, because they are below 500 and not 408. A 504 leaves
 * open whether the change was applied, and this fake does apply it.
 */
const statuses = { done: 200, lost: 504, refused: 406, gone: 404 };

/**
 * Fakes a server that treats the requests as `fates` says, one after the other. `done` has the changes that it has applied,
 * also those whose response got lost.
 */
const start = (...fates: Fate[]) => {
  const done: any[] = [];
  const requests = fakeServer(({ body }) => {
    const fate = fates.shift() ?? 'done';
    if (fate === 'done' || fate === 'lost') done.push(body);
    // The id is the number of changes applied so far, so an expected id of 2 means the second
    // applied change. Once the fates are used up, each further request is `done`.
    return { status: statuses[fate], data: fate === 'done' ? { id: done.length } : {} };
  });
  const service = new RequestService('https://api.test', new RequestContext());
  service.updateHeaders({ Authorization: 'Bearer ada' });
  return { done, requests, service };
};
const goal = (progress: number) => ({ url: 'goal/set', body: { id: 7, progress }, record: records.goal(7) });
/** The emitted values, or `Superseded`. */
const ended = (results: any) =>
  lastValueFrom(results.pipe(toArray())).catch((failure) => {
    if (failure instanceof Superseded) return Superseded;
    throw failure;
  });

test('a change without a response is sent again before it fails', async () => {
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

test('the newest change of a record is sent last, and a duplicate isn’t sent', async () => {
  const { done, service } = start('lost');
  const answers = [40, 60, 60, 40].map((progress) => ended(service.set$(goal(progress))));
  const other = ended(service.set$({ ...goal(1), record: records.goal(8) }));
  const ends = await Promise.all([...answers, other]);
  expect(ends.map((end: any) => (end === Superseded ? 'told elsewhere' : end.length))).toEqual([
    ...[1, 1, 'told elsewhere', 1, 1],
  ]);
  // The first 40 gets lost. Record 8 doesn't wait for record 7, so its 1 goes out before the 40 is
  // repeated. The second 60 equals the one that is still waiting and is dropped, while the last 40
  // is kept, since a 60 lies between it and the first.
  expect(done.map(({ progress }) => progress)).toEqual([40, 1, 40, 60, 40]);
});

test('a change of all existing entries is sent again if the first one is already on its way, but not while it is waiting', async () => {
  const { done, service } = start();
  const read = { ...goal(100), affectsAllExisting: true } as const;
  await Promise.all([read, read, read].map((change) => ended(service.set$(change))));
  // The first change is already on its way when the second one comes, so the second is kept. The
  // third equals the waiting second and is dropped, which leaves two of three.
  expect(done).toHaveLength(2);
});

test('a change that replaces pending ones is sent at once, and again if an older one may arrive after it', async () => {
  const { done, service } = start();
  const [slow, fast] = [later<any>(), later<any>()];
  const sent = fakeServer(({ body }) => (body.progress === 40 ? slow.promise : fast.promise));
  const set = (progress: number) => ended(service.set$({ ...goal(progress), replacesPending: true }));
  const answers = [set(40), set(60), set(80)];
  await new Promise(setImmediate);
  // The 60 was replaced by the 80 before it was sent. The 80 doesn't wait for the answer to the
  // 40, whose request is cancelled instead.
  expect(sent.map(({ body, isCancelled }) => [body.progress, isCancelled()])).toEqual([
    [40, true],
    [80, false],
  ]);
  fast.give({});
  expect(await Promise.all(answers)).toEqual([Superseded, Superseded, [expect.anything()]]);
  await new Promise((resolve) => setTimeout(resolve, 2100));
  // Cancelling can't call back a request that is already on its way to the server. If the 40
  // arrived after the 80, the older value would win. So the 80 is sent a second time, after its
  // caller has had the answer.
  expect(sent.map(({ body }) => body.progress)).toEqual([40, 80, 80]);
  expect(done).toEqual([]);
});

test('a change that replaces one without a response is sent again, too', async () => {
  const { done, service } = start('lost');
  const first = ended(service.set$({ ...goal(40), replacesPending: true }));
  await new Promise((resolve) => setTimeout(resolve, 100));
  const last = ended(service.set$({ ...goal(60), replacesPending: true }));
  expect(await Promise.all([first, last])).toEqual([Superseded, [expect.anything()]]);
  service.updateHeaders({ Authorization: '' });
  // Both callers have their results by now, but the repeat of the 60 may still be outstanding.
  // `allSent` waits for it, also after the sign-out, so the list is complete when it is compared.
  await service.allSent();
  expect(done.map(({ progress }) => progress)).toEqual([40, 60, 60]);
});

test('a replaced change is sent after all if the change that replaced it is refused', async () => {
  const { done, service } = start('lost', 'refused');
  const first = ended(service.set$(goal(40)));
  const last = ended(service.set$({ ...goal(60), replacesPending: true }));
  await expect(last).rejects.toMatchObject({ response: { status: 406 } });
  // The refusal of the 60 leaves the 40 as the newest wanted value. So its caller gets a result
  // instead of `Superseded`, and the 40 is the last change that the server applies.
  expect(await first).toHaveLength(1);
  expect(done.at(-1)).toMatchObject({ progress: 40 });
});

test('an added record isn’t added twice if its removal is refused', async () => {
  const { done, service } = start('lost', 'refused');
  const record = records.appointment(7);
  const booked = ended(service.add$({ url: 'class/book', record }, { find$: () => of(undefined) }));
  await expect(ended(service.remove$({ url: 'class/cancel', record, replacesPending: true }))).rejects.toBeDefined();
  expect(await booked).toHaveLength(1);
  service.updateHeaders({ Authorization: '' });
  await service.allSent();
  expect(done).toHaveLength(2);
});

describe('a record that others change, too', () => {
  type Note = { text: string; isPinned: boolean };
  const edit = { seen: { text: 'Knee', isPinned: false }, edited: { text: 'Left knee', isPinned: false } };
  const record = records.trainerNote(7);

  test('is read before each attempt, so that their changes are kept', async () => {
    const { done, service } = start('lost', 'done');
    const note: Note = { ...edit.seen };
    const read$ = jest.fn(() => of({ ...note }));
    const saved = ended(service.set$({ url: 'note', record, read$, edit, texts: [], body: (item) => item }));
    // Lets the first attempt be read and sent before someone else pins the note. The second
    // attempt reads again and carries over just the field in which `edited` differs from `seen`,
    // so `isPinned: true` survives next to the new text.
    await new Promise(setImmediate);
    note.isPinned = true;
    await saved;
    expect(done).toEqual([edit.edited, { text: 'Left knee', isPinned: true }]);
  });

  test('is saved although two slow responses take longer than the next change waits', async () => {
    const { service } = start();
    const sent = fakeServer(() => new Promise((give) => setTimeout(() => give({}), 6000)));
    const change = (duplicateKey: string) => ({
      ...{ url: 'note', record, duplicateKey },
      read$: (own: RequestService) => own.read$({ url: 'note/get' }),
      edit: <Note>(note: Note) => note,
      body: () => ({ duplicateKey }),
    });
    const saved = await Promise.all(['pin', 'move'].map((key) => ended(service.set$(change(key)))));
    expect(saved.map((all: any) => all.length)).toEqual([1, 1]);
    // Each change takes a read and a write of 6 s each, so the second one has to wait 12 s for the
    // first. Four requests are two reads and two writes, so nothing was repeated. The different
    // `duplicateKey`s keep the second change from being taken for a duplicate.
    expect(sent).toHaveLength(4);
  });

  test('stays as it is if nothing is left to do, and fails if it can’t be read', async () => {
    const { requests, service } = start();
    const isNothingLeft = { url: 'note', record, read$: () => of(1), body: {}, when: () => false };
    expect(await ended(service.set$(isNothingLeft))).toHaveLength(1);
    const refusal = Object.assign(new Error('No such note'), { response: { status: 404 } });
    const isGone = { ...isNothingLeft, read$: () => throwError(() => refusal) };
    await expect(ended(service.set$(isGone))).rejects.toBe(refusal);
    expect(await ended(service.remove$(isGone))).toHaveLength(1);
    await expect(ended(service.set$({ ...isNothingLeft, read$: () => EMPTY }))).rejects.toBeInstanceOf(NotThere);
    expect(requests).toHaveLength(0);
  });

  test('is saved only if nothing unseen is found, and a failed check for that doesn’t stop the edit', async () => {
    const { done, service } = start();
    const note = { ...edit.seen };
    const unseen = jest.fn<unknown, [Note, Note, RequestService]>(() => 'a reader');
    const save = () =>
      ended(
        service.set$({
          url: 'note',
          record,
          read$: () => of({ ...note }),
          edit,
          texts: [],
          findUnseen: unseen,
          body: (one) => one,
        }),
      );
    await expect(save()).rejects.toMatchObject({ latest: note, unseen: 'a reader' });
    expect(unseen.mock.calls[0].slice(0, 2)).toEqual([note, edit.edited]);
    expect(done).toEqual([]);

    // The implementation for a single call comes first: that check fails, and the note gets
    // another text meanwhile. The edit is still sent with the user's own text. Later checks would
    // find nothing.
    unseen.mockReturnValue(of(undefined)).mockImplementationOnce(() => {
      note.text = 'Hip';
      return throwError(() => new Error('No way there'));
    });
    await save();
    expect(done).toEqual([edit.edited]);
  });

  test('contains an added entry once, after quick presses and lost responses', async () => {
    const { service } = start();
    let allergies = ['nuts'];
    const fates: Fate[] = ['lost', 'done', 'lost'];
    fakeServer(({ body }) => {
      const fate = fates.shift() ?? 'done';
      allergies = body.allergies;
      return { status: statuses[fate] };
    });
    const add = (allergy: string, isThere = true) =>
      service.set$({
        ...{ url: 'client', record },
        read$: () => of(allergies),
        // Taking the entry out before adding it makes the edit repeatable: a lost `milk` leaves
        // `['nuts', 'milk']`, and the same edit on that list gives the same list. After all six
        // presses `nuts` and `soy` are gone, and `milk` and `eggs` are there once.
        edit: (latest) => [...latest.filter((one) => one !== allergy), ...(isThere ? [allergy] : [])],
        body: (all) => ({ allergies: all }),
      });
    await Promise.all(
      [add('milk'), add('eggs'), add('eggs'), add('nuts', false), add('soy'), add('soy', false)].map(ended),
    );
    expect(allergies).toEqual(['milk', 'eggs']);
  });

  test('isn’t removed if it contains more than the user has seen', async () => {
    const { done, service } = start();
    const cancel = (seen: number[], latest: number[]) =>
      ended(
        service.remove$({
          ...{ url: 'class/cancel', record, body: { id: 7 } },
          read$: () => of({ places: 8, clients: latest }),
          seen: { clients: seen },
        }),
      );
    // `seen` names just the clients, so `places` isn't compared. Client 2 is news to a user who
    // saw `[1]`, which blocks the removal. In the second call client 1 has left, so the list has
    // nothing that the user hasn't seen.
    await expect(cancel([1], [1, 2])).rejects.toEqual(new ChangedMeanwhile({ places: 8, clients: [1, 2] }));
    expect(done).toEqual([]);
    await cancel([1, 2], [2]);
    expect(done).toEqual([{ id: 7 }]);
  });
});

test('removing a missing record succeeds, and a known refusal counts as done only after a lost response', async () => {
  const remove = { url: 'goal/delete', body: { id: 7 }, record: records.goal(7) };
  // The first removal uses up `gone`, the second one `refused`, the third all four `lost`, and the
  // last two take one `refused` each. The 406 counts as success right after the four lost
  // responses, since one of those requests may have removed the record.
  const { service } = start('gone', 'refused', 'lost', 'lost', 'lost', 'lost', 'refused', 'refused');
  expect(await firstValueFrom(service.remove$(remove))).toEqual({ data: {}, status: 404 });
  const end = { ...remove, alreadyDoneCodes: [406] };
  await expect(firstValueFrom(service.remove$(end))).rejects.toMatchObject({ response: { status: 406 } });
  await expect(firstValueFrom(service.remove$(end))).rejects.toMatchObject({
    response: { status: 504 },
    maybeApplied: true,
  });
  expect(await firstValueFrom(service.remove$(end))).toEqual({ data: {}, status: 406 });
  // That response was final. So an equal removal afterwards is a new change, and a refusal is an error again.
  await expect(firstValueFrom(service.remove$(end))).rejects.toMatchObject({ response: { status: 406 } });
});

test('a change that may have been applied is still reported so if the record can’t be read any more', async () => {
  let isDown = false;
  const { done, service } = start('lost', 'lost', 'lost', 'lost');
  const change = {
    ...{ url: 'goal/set', record: records.goal(7) },
    read$: () => (isDown ? throwError(() => new Error('No way there')) : of({ text: 'Run' })),
    edit: { seen: { text: 'Run' }, edited: { text: 'Swim' } },
    texts: [],
    body: (one: object) => one,
  };
  await expect(ended(service.set$(change))).rejects.toMatchObject({ maybeApplied: true });
  expect(done).not.toEqual([]);
  isDown = true;
  // The read fails before anything is sent this time. But the equal edit before may have been
  // applied, and that doubt carries over to this failure.
  await expect(ended(service.set$(change))).rejects.toMatchObject({ maybeApplied: true });
  // This edit was never sent, so the server can't have applied it.
  const other = { ...change, edit: { ...change.edit, edited: { text: 'Row' } } };
  await expect(ended(service.set$(other))).rejects.not.toHaveProperty('maybeApplied');
});

test('a change that never left the phone isn’t reported as maybe applied', async () => {
  const { service } = start();
  let cutOffNext: number | undefined;
  fakeServer(() => {
    reception.cutOffAt = cutOffNext ?? reception.cutOffAt;
    return Promise.reject(new Error('Network Error'));
  });
  const fail = async (progress: number, cutOffAt: number, next?: number) => {
    Object.assign(reception, { cutOffAt });
    cutOffNext = next;
    const failure = await ended(service.set$(goal(progress))).catch((one) => one);
    return isMaybeApplied(failure);
  };
  // For the 50 `cutOffAt` is 1 before and after the request, so the phone was cut off throughout.
  // For the 40 it is 0, which leaves open how far the request got. The progress differs each time,
  // because an equal change could inherit the doubt of the one before.
  expect([await fail(40, 0), await fail(50, 1)]).toEqual([true, false]);
  // The connection broke during the request, or had returned for a moment. So the request may have left the phone.
  expect([await fail(60, 0, 2), await fail(70, 1, 2)]).toEqual([true, true]);
  reception.cutOffAt = 0;
});

test('a form knows when its request, which can’t be repeated, is on its way, also after a connection check', async () => {
  const { service } = start();
  fakeServer(({ leave }) => {
    leave();
    return {};
  });
  const reports: object[] = [];
  const end = formSent.subscribe((one) => reports.push(one));
  const request$ = pressForm('support', () => service.sendOnce$({ url: 'support/addTicket', body: {} }));
  await firstValueFrom(request$);
  end.unsubscribe();
  expect(reports).toEqual([true, false].map((isOnItsWay) => ({ form: 'support', isOnItsWay })));
});

test('after the phone has slept a plain value isn’t sent any more, but a removal is', async () => {
  const { done, service } = start('lost', 'lost', 'gone');
  const saved = ended(service.set$(goal(40)));
  const removed = ended(
    service.remove$({ url: 'goal/delete', body: { id: 8 }, record: records.goal(8), validFor: 'always' }),
  );
  await new Promise(setImmediate);
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  // The change was sent before, without a response. So the server may have applied it.
  await expect(saved).rejects.toMatchObject({ maybeApplied: true });
  // The removal is repeated after the hour, gets the 404 of `gone` and counts as success. So
  // `done` has just the two requests whose responses got lost, and the 40 isn't there a second
  // time.
  expect(await removed).toHaveLength(1);
  now.mockRestore();
  expect(done).toHaveLength(2);
});

test('a change that is pending at a sign-out is read and sent as its user, without a message', async () => {
  const { requests, service } = start();
  const answer = later<any>();
  const sent = fakeServer(({ url }) => (url.endsWith('set') ? answer.promise : { data: { progress: 50 } }));
  const record = records.goal(7);
  const more = service.set$({
    url: 'goal/set',
    record,
    duplicateKey: 'more',
    // The next user signs in between these two requests.
    read$: (own) =>
      from(
        (async () => {
          await own.read({ url: 'goal/get' });
          return (await own.read({ url: 'goal/get' })).data.progress as number;
        })(),
      ),
    edit: (progress) => progress + 1,
    body: (progress) => ({ progress }),
  });
  const changes = [service.set$(goal(40)), more, service.add$({ url: 'goal/set', record }, { find$: () => EMPTY })];
  const ends = changes.map(ended);
  await new Promise(setImmediate);
  service.updateHeaders({ Authorization: '' });
  // An empty array means that the stream completed without a value or a failure. The user who has
  // left is told nothing, although the pending changes are still sent.
  expect(await Promise.all(ends)).toEqual([[], [], []]);
  // A change that follows from the last user's changes isn't sent for the next user.
  expect(await ended(service.set$(goal(60)))).toEqual([]);
  service.updateHeaders({ Authorization: 'Bearer ben' });
  answer.give({});
  await service.allSent();
  expect(requests).toHaveLength(0);
  expect(sent.map(({ url, body, headers }) => [url.split('/').at(-1), body?.progress, headers.Authorization])).toEqual([
    ['set', 40, 'Bearer ada'],
    ['get', undefined, 'Bearer ada'],
    ['get', undefined, 'Bearer ada'],
    ['set', 51, 'Bearer ada'],
    ['set', undefined, 'Bearer ada'],
  ]);
});

test('a change that reads the record without its user’s token fails at once', async () => {
  const { service } = start();
  const change = {
    url: 'goal/set',
    record: records.goal(7),
    duplicateKey: 1,
    edit: (one: any) => one,
    body: () => ({}),
  };
  // This read goes through the outer `service` and not through the one handed to `read$`, such as
  // `own` in the test above, whose reads kept the token of the change's user.
  const saved = ended(service.set$({ ...change, read$: () => service.read$({ url: 'goal/get' }) }));
  await expect(saved).rejects.toThrow('the service that it is given');
});

describe('an added record', () => {
  const request = { url: 'goal/add', body: { text: 'Swim' } };
  /** Adds a record. The default lookup finds it if the server's list has more than the `known` entries. */
  const add = ({ done, service }: ReturnType<typeof start>, find$?: Lookup<number, number>['find$']) =>
    ended(
      service.add$(
        request,
        { mark: done.length, find$: find$ ?? ((known) => of(done.length > known ? done.length : undefined)) },
        ({ id }: { id: number }) => id,
      ),
    );

  test('exists once after a lost response, a failed check, a kill of the app and another press', async () => {
    const phone = start('lost', 'lost');
    // `mark` is 0 at the press, and the lost request makes `done` 1 long. The lookup sees 1 > 0
    // and returns the id 1, so the caller gets a result without a second request.
    expect(await add(phone)).toEqual([1]);
    await expect(add(phone, () => EMPTY)).rejects.toMatchObject({ response: { status: 504 } });
    expect(phone.done).toHaveLength(2);

    const restarted = { ...phone, service: new RequestService('https://api.test', new RequestContext()) };
    // Nothing is sent again until the lookup has a result.
    const failure = new Error('No answer');
    await expect(add(restarted, () => throwError(() => failure))).rejects.toBe(failure);
    expect(failure).toMatchObject({ maybeApplied: true });
    // `done` has 2 entries at this press, so a fresh mark of 2 would find nothing (2 > 2 is false)
    // and a third record would be added. The expected 2 needs the mark of 1 from before the
    // restart, which has survived in the storage.
    expect(await add(restarted)).toEqual([2]);
    expect(phone.done).toHaveLength(2);
    await add(restarted);
    expect(phone.done).toHaveLength(3);
  });

  test('is sent again if it hasn’t arrived, was refused or is added once more, and a double press is ignored', async () => {
    const phone = start('refused', 'done', 'lost', 'done');
    const failed = (status: number) => ({ response: { status } });
    await expect(add(phone)).rejects.toMatchObject(failed(406));
    expect(await Promise.all([add(phone), add(phone)])).toEqual([[1], Superseded]);
    const isMissing = () => of(undefined);
    // The server has applied this one, but the lookup says that it is missing. So the press fails
    // with the 504, and the next one sends the record again and gets the id 3.
    await expect(add(phone, isMissing)).rejects.toMatchObject(failed(504));
    expect(await add(phone, isMissing)).toEqual([3]);
    expect(await add(phone)).toEqual([4]);
  });

  test('is added once more if the screen already shows the first one', async () => {
    const { done, service } = start('lost');
    const find$ = jest.fn(() => throwError(() => new Error('No answer')));
    const drink = (isShown: boolean) =>
      ended(service.add$(request, { find$, isShown: () => isShown }, ({ id }: { id: number }) => id));
    await expect(drink(false)).rejects.toMatchObject({ response: { status: 504 } });
    // `find$` fails each time, so the 2 can only come from a second request. As the first record
    // is already on the screen, this press means another one.
    expect(await drink(true)).toEqual([2]);
    expect(done).toHaveLength(2);
  });

  test('is added once more after a kill, too, if the screen already shows the first one', async () => {
    const find$ = jest.fn(() => of(1));
    const send = (isShown: boolean) => {
      const service = new RequestService('https://api.test', new RequestContext());
      const look = { maybeAdded: false, find$, isShown: () => isShown };
      return ended(service.add$({ url: 'note/add', body: 'Missed session' }, look));
    };
    fakeServer(() => new Promise(() => {}));
    send(false);
    await new Promise((resolve) => setTimeout(resolve, 100));
    const requests = fakeServer(() => ({ data: 2 }));
    await send(true);
    expect(requests).toHaveLength(1);
    expect(find$).not.toHaveBeenCalled();
  });

  test('is looked for before it is sent if its caller says that it may have been added', async () => {
    const { done, service } = start('lost');
    const find$ = jest.fn(() => of(done[0]));
    const send = (maybeAdded: boolean) => ended(service.add$({ url: 'reply', body: 'Hi' }, { maybeAdded, find$ }));
    find$.mockReturnValueOnce(of(undefined)).mockReturnValueOnce(of(undefined));
    await expect(send(false)).rejects.toMatchObject({ response: { status: 504 } });
    expect(await storage.keys()).toEqual([]);
    // `done[0]` is `Hi`, so the lookup finds the lost reply and nothing is sent. With `maybeAdded`
    // false the same press below is sent, although the lookup would find the reply then, too.
    expect(await send(true)).toEqual(['Hi']);
    expect(done).toHaveLength(1);
    await send(false);
    expect(done).toHaveLength(2);
  });

  test.each([undefined, true, false])(
    'exists once if the app was killed and the server is slow (%s)',
    async (maybeAdded) => {
      const done: number[] = [];
      fakeServer(async ({ body }) => {
        await new Promise((resolve) => setTimeout(resolve, 14_000));
        done.push(body);
        return { status: 200, data: 1 };
      });
      // Each attempt uploads its file again, so the bodies differ.
      const send = (file: number) => {
        const service = new RequestService('https://api.test', new RequestContext());
        // `indexOf` gives -1 for a missing file, and -1 + 1 is 0, which `||` turns into
        // `undefined` for a record that isn't there.
        const find$ = (sent: number) => of(done.indexOf(sent) + 1 || undefined);
        return ended(
          service.add$({ url: 'reply', body: file }, { maybeAdded: maybeAdded, duplicateKey: 'Hi', mark: file, find$ }),
        );
      };
      const first = send(7);
      await new Promise((resolve) => setTimeout(resolve, 1500));
      // The server applies the 7 only 12.5 s after this press. The result needs the mark of the
      // first press: 7 is at index 0, which gives 1, whereas 8 isn't in `done`. The equal
      // `duplicateKey` ties both presses together despite their different bodies.
      expect(await send(8)).toEqual([1]);
      await first;
      expect(done).toEqual([7]);
    },
  );

  test('leaves nothing on the device after its user has signed out', async () => {
    const { service } = start();
    const answer = later<{ status: number }>();
    fakeServer(() => answer.promise);
    const sent = ended(service.add$({ url: 'reply', body: 'Hi' }, { find$: () => EMPTY }));
    await new Promise((resolve) => setTimeout(resolve, 100));
    service.updateHeaders({ Authorization: '' });
    // The 504 comes after the sign-out and leaves open whether the reply was added. For a
    // signed-in user that is a reason to keep a note for the next press, but here nothing may
    // remain.
    answer.give({ status: 504 });
    await Promise.all([sent, service.allSent()]);
    expect(await storage.keys()).toEqual([]);
  });

  test('is sent again within a minute, although the clock was set back', async () => {
    const send = (find$: () => Observable<number>) => {
      const service = new RequestService('https://api.test', new RequestContext());
      return ended(service.add$({ url: 'reply', body: 'Hi' }, { find$ }));
    };
    fakeServer(() => new Promise(() => {}));
    send(() => EMPTY);
    await new Promise((resolve) => setTimeout(resolve, 100));
    // A time noted at the first press now lies an hour ahead of the clock. The lookup has no
    // result either, so the addition has to go ahead without one. The limit on the calls of
    // `find$` below shows that it doesn't keep looking until the clock has caught up.
    jest.setSystemTime(Date.now() - 3_600_000);
    fakeServer(() => ({ data: 1 }));
    const find$ = jest.fn(() => EMPTY);
    expect(await send(find$)).toHaveLength(1);
    expect(find$.mock.calls.length).toBeLessThan(10);
  });
});

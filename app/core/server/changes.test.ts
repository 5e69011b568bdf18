/*
 * Checks how a saved edit is merged with what others have done to the same record. The first two
 * tests run a real `RequestService` against a fake server whose record lives in a local variable:
 * `read$` hands that variable to the merge, and the handler writes the sent body back to it. The
 * last test sends nothing and leaves it to the type checker to judge which changes are accepted.
 */
import { lastValueFrom, of } from 'rxjs';
import { RequestContext } from '@/core/server/context';
import { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { strings } from '@/core/strings/strings';

type Note = { text: string; isPinned: boolean; readers: number[] };
const seen: Note = { text: 'Knee', isPinned: false, readers: [1, 2] };
const edited: Note = { text: 'Left knee', isPinned: false, readers: [1] };

test.each([
  ['has arrived', true],
  ['has not', false],
])('a retry keeps what others have changed since the last attempt, whether that %s', async (_, arrives) => {
  let note = seen;
  fakeServer(({ body }) => {
    // Compared by identity, and before `note` is reassigned: only the first request still finds
    // the `seen` object itself.
    const isLost = note === seen;
    if (!isLost || arrives) note = body;
    // Another user reads the note, and somebody else rewrites its text.
    if (isLost) note = { ...note, text: 'Hip', readers: [...note.readers, 3] };
    // The status 504 counts as unanswered, not as a refusal, so the retry has to allow for an edit
    // that was already applied.
    return { status: isLost ? 504 : 200 };
  });
  const service = new RequestService('https://api.test', new RequestContext());
  const change = {
    url: 'note',
    record: records.trainerNote(7),
    read$: () => of(note),
    edit: { seen, edited },
    texts: [],
    body: (one: Note) => one,
  };
  await lastValueFrom(service.set$(change));
  // If the first try arrived, the retry reads the readers [1, 3]; if not, it reads [1, 2, 3] and
  // still has to remove 2. 'Hip' stays in both cases, because it replaced the text after the first
  // try.
  expect(note).toEqual({ text: 'Hip', isPinned: false, readers: [1, 3] });
});

test('texts that others have rewritten are shown before they are overwritten, all at once, also in lists', async () => {
  const squat = { type: 'squat', score: 1, notes: 'Heels up' };
  const read = { goal: 'Run', injuries: 'None', tests: [squat] };
  // The goal and the squat's notes differ from both the read and the edited values, so they
  // conflict. The injuries were changed only here, so 'Knee' is merged without a question.
  let latest = { goal: 'Swim', injuries: 'Knee', tests: [{ ...squat, notes: 'Heels flat' }] };
  const sent = fakeServer(({ body }) => {
    latest = body;
    return {};
  });
  // Both saves need the same context, since its `readTexts` remembers what the user was shown.
  // With a new one, the second save would be rejected like the first.
  const service = new RequestService('https://api.test', new RequestContext());
  const save = () =>
    lastValueFrom(
      service.set$({
        url: 'client',
        record: records.trainerNote(7),
        read$: () => of(latest),
        edit: {
          seen: read,
          edited: { ...read, goal: 'Row', tests: [{ type: 'squat', score: 2, notes: 'Hips low' }] },
        },
        keys: { tests: 'type' },
        texts: ['goal', 'injuries', 'notes'],
        body: (one) => one,
      }),
    );
  await expect(save()).rejects.toMatchObject({ description: strings.dialogs.rewrittenMeanwhile('Swim', 'Heels flat') });
  expect(sent).toHaveLength(0);
  await save();
  expect(latest).toEqual({
    goal: 'Row',
    injuries: 'Knee',
    tests: [{ type: 'squat', score: 2, notes: 'Hips low' }],
  });
});

test('a change that could overwrite a colleague’s text doesn’t compile', () => {
  const service: Pick<RequestService, 'set$' | 'remove$'> = { set$: jest.fn(), remove$: jest.fn() };
  const note = { url: 'note', record: records.trainerNote(7) };
  const text: string = seen.text;
  // @ts-expect-error: the text could overwrite a colleague's.
  service.set$({ ...note, body: { id: 7, text } });
  // @ts-expect-error: `when` doesn't protect a colleague's text, either.
  service.set$({ ...note, read$: () => of(seen), when: ({ isPinned }) => isPinned, body: { id: 7, text } });
  service.set$({ ...note, body: { id: 7, text }, isPlain: true });
  service.set$({ ...note, body: { id: 7, status: 'pinned', readers: undefined } });
  service.remove$({ ...note, body: { id: 7, text } });

  const edit = { seen, edited };
  // @ts-expect-error: `texts` is missing.
  service.set$({ ...note, read$: () => of(seen), edit, body: (one) => one });
  // @ts-expect-error: the note has no text `content`.
  service.set$({ ...note, read$: (_own) => of(seen), edit, texts: ['content'], body: (one) => one });
  service.set$({ ...note, read$: (_own) => of(seen), edit, texts: ['text'], body: (one) => one });
  // An edit function needs no `texts`: it is applied to the latest record, so there is no older
  // copy to conflict with.
  service.set$({ ...note, read$: () => of(seen), edit: (one) => ({ ...one, isPinned: true }), body: (one) => one });
});

import { changesOf, mergeEdit } from '@/core/server/mergeEdit';

type Item = { name?: string | null; done?: boolean; tags?: unknown[]; sets?: { id?: number; reps?: number | null }[] };
type Case = [what: string, seen: Item, edited: Item, fresh: Item, saved: Item];

const set = (id: number | undefined, reps?: number | null) => ({ id, reps });

test.each<Case>([
  ['each keeps what they wrote', { name: 'A' }, { name: 'B' }, { name: 'A', done: true }, { name: 'B', done: true }],
  ['of two changes of one field the user’s counts', { name: 'A' }, { name: 'B' }, { name: 'C' }, { name: 'B' }],
  [
    'a field that is only named differently empty is untouched',
    { name: null },
    { name: '' },
    { name: 'C' },
    { name: 'C' },
  ],
  ['what the user emptied is empty', { name: 'A' }, { name: '' }, { name: 'A', done: true }, { name: '', done: true }],
  [
    'entries are matched by their key, field by field',
    { sets: [set(1, 8), set(2, 8)] },
    { sets: [set(1, 9), set(2, 8)] },
    { sets: [set(1, 8), set(2, 7)] },
    { sets: [set(1, 9), set(2, 7)] },
  ],
  [
    'entries that either has added are there, also several without a key',
    { sets: [set(1, 8)] },
    { sets: [set(undefined, 1), set(1, 8), set(undefined, 2)] },
    { sets: [set(1, 8), set(3, 3)] },
    { sets: [set(undefined, 1), set(1, 8), set(undefined, 2), set(3, 3)] },
  ],
  [
    'what others have added stands where they have put it',
    { sets: [set(1, 1), set(2, 2)] },
    { sets: [set(2, 2)] },
    { sets: [set(3, 3), set(1, 1), set(4, 4), set(2, 2)] },
    { sets: [set(3, 3), set(4, 4), set(2, 2)] },
  ],
  [
    'the order that others have given a list stays beside a change of an entry',
    { sets: [set(1, 1), set(2, 2), set(3, 3)] },
    { sets: [set(1, 1), set(2, 5), set(undefined, 4), set(3, 3)] },
    { sets: [set(3, 3), set(2, 2), set(1, 1)] },
    { sets: [set(undefined, 4), set(3, 3), set(2, 5), set(1, 1)] },
  ],
  [
    'what either has deleted is gone, unless the user was working on it',
    { sets: [set(1, 1), set(2, 2), set(3, 3)] },
    { sets: [set(2, 2), set(3, 4)] },
    { sets: [set(1, 1)] },
    { sets: [set(3, 4)] },
  ],
  [
    'a list of plain values takes each once, 0 too',
    { tags: [0, 1] },
    { tags: [0, 1, 2] },
    { tags: [0, 3] },
    { tags: [0, 2, 3] },
  ],
  [
    'of two entries with one key each is its own',
    { sets: [set(1, 8), set(1, 9)] },
    { sets: [set(1, 8), set(1, 7)] },
    { sets: [set(1, 5), set(1, 9)] },
    { sets: [set(1, 5), set(1, 7)] },
  ],
  [
    'a list that came later is still merged',
    { tags: undefined },
    { tags: ['a'] },
    { tags: ['b'] },
    { tags: ['a', 'b'] },
  ],
])('%s', (_, seen, edited, fresh, saved) => {
  expect(mergeEdit(seen, edited, fresh, { sets: 'id' })).toEqual(saved);
});

test('where nobody else has changed anything the user’s order and repeats stay', () => {
  const seen = { tags: ['stir', 'bake'] };
  const edited = { tags: ['bake', 'stir', 'stir'] };
  expect(mergeEdit(seen, edited, { tags: ['stir', 'bake'] })).toBe(edited);
});

test('only fields with another value have changed, those that were taken away among them', () => {
  expect(changesOf<Item>({ name: 'A', done: true, tags: [1] }, { name: '', done: true, tags: [1] })).toEqual({
    name: '',
  });
  expect(changesOf<Item>({ name: null, done: true }, { name: '' })).toEqual({ done: undefined });
});

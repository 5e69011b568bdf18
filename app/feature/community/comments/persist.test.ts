import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { persist } from '@/feature/community/comments/persist';

const trim = (comments: object): any => persist.transforms?.[0].onPersist(comments, 'comments', { comments });

/** Creates lists of the given lengths, newest first. Each list has its own author. */
const state = (...lengths: number[]) => {
  const lists = lengths.map((length, list) => Array.from({ length }, (_, index) => `${list}/${index}`));
  const comment = (id: string) => ({
    user: `u${id.split('/')[0]}`,
    created: `${2030 - Number(id.split('/')[0])}-01-01T00:00:00`,
  });
  return {
    attachTo: Object.fromEntries(lists.map((ids, list) => [`dailyWorkout_${list}`, ids])),
    comment: Object.fromEntries(lists.flat().map((id) => [id, comment(id)])),
    user: Object.fromEntries(lists.map((_, list) => [`u${list}`, {}])),
  };
};

test.each([
  { lists: [900, 800, 300, 100], kept: [900, 800, 300] },
  { lists: [1500, 501], kept: [1500, 501] },
  { lists: [1000, 1000], kept: [1000, 1000] },
  { lists: [1000, 1000, 1], kept: [1000, 1000] },
])('of lists with $lists comments, newest first, those with $kept comments are stored', ({ lists, kept }) => {
  expect(trim(state(...lists))).toEqual(state(...kept));
});

test('an empty list is stored, and a list whose last comment is unknown is dropped', () => {
  const stored = state(2001, 1);
  stored.attachTo.empty = [];
  stored.attachTo.lost = ['0/0', 'unknown'];
  expect(Object.keys(trim(stored).attachTo).sort()).toEqual(['dailyWorkout_0', 'empty']);
});

test('after a restart, a comment that was being sent is marked as failed and can be sent again', async () => {
  const slice = {
    progress: { loadCommentsProgress: { dailyWorkout_1: true }, sendCommentProgress: { new: true, sent: false } },
    error: { loadCommentsError: { dailyWorkout_2: true }, sendCommentError: { old: true } },
    toBeSent: { attachTo: { 3: ['waiting'] } },
  };
  expect(await afterRestart(persist, slice)).toEqual({
    error: { loadCommentsError: {}, sendCommentError: { old: true, new: true } },
    toBeSent: slice.toBeSent,
  });
});

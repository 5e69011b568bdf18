import { readPageMessage } from '@/feature/people/customForm/pageMessages';

const read = (message: unknown) => readPageMessage(JSON.stringify(message));
const submit = (...answers: unknown[]) => read({ type: 'formSubmitted', answers });

test.each([
  [{ type: 'text', value: null }],
  [{ type: 'rate', value: '4' }],
  [{ type: 'text' }],
  [{ type: 'single', value: 'Yes', other: 'Perhaps' }],
  [{ type: 'multi', picks: [0, 2], other: 'Rain' }],
])('readPageMessage keeps only the known fields of the answer %j', (answer) => {
  expect(submit({ ...answer, more: 1 })).toEqual({ type: 'formSubmitted', answers: [answer] });
});

test.each([
  [{ type: 'multi', picks: ['0'] }],
  [{ type: 'single', other: null }],
  [{ type: 'text', value: 4 }],
  [{ type: 'date', value: 'today' }],
  [{ value: 'Yes' }],
  [null],
])('an invalid answer, such as %j, makes the whole form unreadable', (answer) => {
  expect(submit({ type: 'text', value: 'Fine' }, answer)).toEqual({ type: 'formSubmitted', answers: undefined });
});

test('a form can be submitted without answers, but not without a list of answers', () => {
  expect(submit()).toEqual({ type: 'formSubmitted', answers: [] });
  expect(read({ type: 'formSubmitted' })).toEqual({ type: 'formSubmitted', answers: undefined });
});

test("readPageMessage ignores heights that a page can't have, and other messages", () => {
  const heights = [1.5, 0, -3, '40', null].map((height) => read({ type: 'iframeHeight', height }));
  expect(heights).toEqual([{ type: 'iframeHeight', height: 1.5 }, undefined, undefined, undefined, undefined]);
  expect([read(null), read('hello'), readPageMessage('{')]).toEqual([undefined, undefined, undefined]);
});

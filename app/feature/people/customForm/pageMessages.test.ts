import { readPageMessage } from '@/feature/people/customForm/pageMessages';

const read = (message: unknown) => readPageMessage(JSON.stringify(message));
const submit = (...answers: unknown[]) => read({ type: 'formSubmitted', answers });

test.each([
  [{ type: 'text', value: null }],
  [{ type: 'rate', value: '4' }],
  [{ type: 'text' }],
  [{ type: 'single', value: 'Yes', other: 'Perhaps' }],
  [{ type: 'multi', picks: [0, 2], other: 'Rain' }],
])('the answer %j is taken without what else it holds', (answer) => {
  expect(submit({ ...answer, more: 1 })).toEqual({ type: 'formSubmitted', answers: [answer] });
});

test.each([
  [{ type: 'multi', picks: ['0'] }],
  [{ type: 'single', other: null }],
  [{ type: 'text', value: 4 }],
  [{ type: 'date', value: 'today' }],
  [{ value: 'Yes' }],
  [null],
])('the answer %j spoils the form, of which nothing is sent then', (answer) => {
  expect(submit({ type: 'text', value: 'Fine' }, answer)).toEqual({ type: 'formSubmitted', answers: undefined });
});

test('a form may be handed in empty, but not without a list of answers', () => {
  expect(submit()).toEqual({ type: 'formSubmitted', answers: [] });
  expect(read({ type: 'formSubmitted' })).toEqual({ type: 'formSubmitted', answers: undefined });
});

test('only a height that a page can have is taken', () => {
  const heights = [1.5, 0, -3, '40', null].map((height) => read({ type: 'iframeHeight', height }));
  expect(heights).toEqual([{ type: 'iframeHeight', height: 1.5 }, undefined, undefined, undefined, undefined]);
  expect([read(null), read('hello'), readPageMessage('{')]).toEqual([undefined, undefined, undefined]);
});

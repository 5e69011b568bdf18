import { Subject } from 'rxjs';
import type { Action } from '@/core/store/action';
import { createEditQueue } from '@/feature/nutrition/mealTracker/epics/editQueue';

type Meal = { name: string; foods: string[] };

const start = () => {
  const sent: Meal[] = [];
  const answers: Subject<unknown>[] = [];
  const emitted: Action[] = [];
  const enqueue = createEditQueue<Meal>((key, fields) => ({ type: 'SHOW', key, fields }) as Action);
  const edit = (change: (meal: Meal) => Partial<Meal>) =>
    enqueue(
      'lunch',
      { name: 'Lunch', foods: ['egg', 'toast', 'milk'] },
      {
        change,
        save$: (meal) => {
          sent.push(meal);
          const answer = new Subject();
          answers.push(answer);
          return answer;
        },
        refresh: [{ type: 'REFRESH' }],
        failure: 'Unable to save',
      },
    ).subscribe((action) => emitted.push(action));
  const without = (food: string) => edit(({ foods }) => ({ foods: foods.filter((one) => one !== food) }));
  return { sent, answers, emitted, edit, without };
};

test('edits go out in turn, and a refused one takes back only itself', () => {
  const { sent, answers, emitted, edit, without } = start();
  without('egg');
  without('toast');
  edit(() => ({ name: 'Brunch' }));
  expect(sent).toEqual([{ name: 'Lunch', foods: ['toast', 'milk'] }]);

  answers[0].error({ response: { data: { message: 'The egg stays' } } });
  expect(emitted).toContainEqual(
    expect.objectContaining({ payload: expect.objectContaining({ message: 'The egg stays' }) }),
  );
  // What is shown keeps the later edits, and so does what is sent from now on.
  expect(emitted).toContainEqual({ type: 'SHOW', key: 'lunch', fields: { foods: ['egg', 'milk'] } });
  answers[1].next('saved');
  answers[2].next('saved');
  expect(sent.slice(1)).toEqual([
    { name: 'Lunch', foods: ['egg', 'milk'] },
    { name: 'Brunch', foods: ['egg', 'milk'] },
  ]);
  expect(emitted.filter(({ type }) => type === 'REFRESH')).toHaveLength(1);
});

test('after a sign-out, which ends a request without an answer, the next edit is sent again', () => {
  const { sent, answers, without } = start();
  without('egg');
  without('toast');
  answers[0].complete();
  expect(sent).toHaveLength(1);
  without('milk');
  expect(sent).toHaveLength(2);
});

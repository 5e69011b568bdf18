import { of, Subject, take } from 'rxjs';
import type { DailyNutrition } from '@/common/nutrition/types';
import { DayChanges } from '@/feature/nutrition/dailyNutrition/dayChanges';

type Answer = { nutrition: DailyNutrition };
const day = (id: number, calories: number): Answer => ({ nutrition: { id, userID: 11, date: '2024-05-01', calories } });

test('a day that changes during a read is returned with a mark, and again after the change', () => {
  const changes = new DayChanges();
  const read: unknown[] = [];
  const answers = new Subject<Answer>();
  const ask = () =>
    changes
      .read(answers.pipe(take(1)))
      .subscribe(({ nutrition, isChanging }) => read.push([nutrition.calories, isChanging]));
  ask();
  const save = new Subject<string>();
  // A reader that starts when the change ends must not get a marked day.
  changes.change({ id: 1 }, save).subscribe(ask);
  answers.next(day(1, 100));
  expect(read).toEqual([[100, true]]);
  save.next('saved');
  answers.next(day(1, 200));
  expect(read.slice(1)).toEqual([
    [200, undefined],
    [200, undefined],
  ]);
});

test('ignores the change of another day, and matches a new meal by the date of its day', () => {
  const changes = new DayChanges();
  const read: unknown[] = [];
  const ask = () => changes.read(of(day(1, 100))).subscribe(({ isChanging }) => read.push(isChanging));
  changes.change({ id: 2 }, new Subject()).subscribe();
  ask();
  changes.change({ userID: 11, date: '2024-05-01' }, new Subject()).subscribe();
  ask();
  expect(read).toEqual([undefined, true]);
});

import { of, Subject } from 'rxjs';
import type { DailyNutrition } from '@/common/nutrition/types';
import { DayChanges } from '@/feature/nutrition/dailyNutrition/dayChanges';

type Answer = { nutrition: DailyNutrition };
const day = (id: number, calories: number): Answer => ({ nutrition: { id, userID: 11, date: '2024-05-01', calories } });

test('a day that changed while it was read is read again, once the change is done', () => {
  const changes = new DayChanges();
  const read: (number | undefined)[] = [];
  const request$ = new Subject<Answer>();
  changes.read(request$).subscribe(({ nutrition }) => read.push(nutrition.calories));
  const save = new Subject<string>();
  changes.change({ id: 1 }, save).subscribe(() => {
    // Whoever hears of the end can read at once.
    changes.read(request$).subscribe(({ nutrition }) => read.push(nutrition.calories));
  });
  request$.next(day(1, 100));
  expect(read).toEqual([]);
  save.next('saved');
  request$.next(day(1, 200));
  expect(read).toEqual([200, 200]);
});

test('the change of another day keeps nobody waiting, and a new meal counts for its date', () => {
  const changes = new DayChanges();
  const read: (number | undefined)[] = [];
  const ask = () => changes.read(of(day(1, 100))).subscribe(({ nutrition }) => read.push(nutrition.id));
  changes.change({ id: 2 }, new Subject()).subscribe();
  ask();
  expect(read).toEqual([1]);
  changes.change({ userID: 11, date: '2024-05-01' }, new Subject()).subscribe();
  ask();
  expect(read).toEqual([1]);
});

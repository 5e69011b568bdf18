import { lastValueFrom, type Observable, of, toArray } from 'rxjs';
import { ChangedMeanwhile } from '@/core/server/failures';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { CardioService } from '@/feature/training/cardio/service';
import { DailyWorkoutService } from '@/feature/training/workoutTracker/service';

const ended = (work: Observable<unknown>) => lastValueFrom(work.pipe(toArray()));
const item = { id: 5, userID: 11, workoutID: 7, exerciseID: 1, date: '2024-03-05', status: 'scheduled' } as const;

test.each([
  [
    'a workout',
    (server: RequestService) => {
      const service = new DailyWorkoutService(server);
      return { tick$: () => service.setStatus$(item, 'tracked'), delete$: () => service.delete$(item) };
    },
  ],
  [
    'an activity',
    (server: RequestService) => {
      const service = new CardioService(server);
      const edited = { id: 5, status: 'tracked' } as const;
      return {
        tick$: () => service.set$(11, { edited }),
        delete$: () => service.delete$(11, 5, { status: 'scheduled' }),
      };
    },
  ],
])("%s isn't deleted if others have added results, unless the user has completed it themselves", async (_, create) => {
  let answer: { status?: number } = { status: 403 };
  const requests = fakeServer(({ url }) => {
    const done = { ...item, status: 'tracked' };
    return /get$/.test(url) ? { data: { ...done, dailyWorkouts: [done] } } : answer;
  });
  const server = new RequestService('https://api.test');
  server.updateHeaders({ Authorization: 'Ann' });
  const { tick$, delete$ } = create(server);
  const deleted = () => requests.filter(({ url }) => url.endsWith('delete')).length;

  await expect(ended(tick$())).rejects.toMatchObject({ response: { status: 403 } });
  await expect(ended(delete$())).rejects.toThrow(ChangedMeanwhile);
  answer = {};
  await ended(tick$());
  server.removeHeader('Authorization');
  server.updateHeaders({ Authorization: 'Ben' });
  await expect(ended(delete$())).rejects.toThrow(ChangedMeanwhile);
  expect(deleted()).toBe(0);
  await ended(tick$());
  await ended(delete$());
  expect(deleted()).toBe(1);
});

test('a save keeps a record type that this version doesn’t know, unless the user has selected another one', async () => {
  const exercises = [{ def: { id: 1, name: 'Carry', recordType: 'load' }, dailyExerciseID: 2 }];
  const day = { ...item, type: 'workoutRegular', exercises };
  const requests = fakeServer(({ url }) => ({
    data: /get$/.test(url) ? { dailyWorkouts: [day] } : { dailyWorkoutIDs: [5] },
  }));
  const service = new DailyWorkoutService(new RequestService('https://api.test'));
  const seen = await lastValueFrom(service.getOne$(11, 5));
  const edit = { seen, edited: { ...seen, instructions: 'Slowly' } };
  await ended(
    service.set$({ read$: (own) => new DailyWorkoutService(own).getOne$(11, 5), edit, toSent: (all) => all }),
  );
  expect(seen.exercises?.[0].def.recordType).toBe('general');
  expect(requests.at(-1)?.body.dailyWorkouts[0]).toMatchObject({ instructions: 'Slowly', exercises });

  const changed = seen.exercises?.map((entry) => ({
    ...entry,
    def: { ...entry.def, recordType: 'strength' as const },
  }));
  const workout = { date: '2024-03-05', type: 'workoutRegular', exercises: changed } as any;
  await ended(service.create$([workout], { find$: () => of(undefined) }));
  expect(requests.at(-1)?.body.dailyWorkouts[0].exercises[0].def).toEqual({
    ...exercises[0].def,
    recordType: 'strength',
  });
});

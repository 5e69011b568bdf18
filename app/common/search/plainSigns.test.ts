/*
 * Checks that a search finds names whichever quotes, dashes and dots were typed. Lists in memory
 * are compared after both texts are made plain. On the server the typed text is tried first and
 * the plain one only if the total is zero, which is tested once on `searchEither$` itself and then
 * through the services, with a fake server behind them.
 */
import { firstValueFrom, map, type Observable, of } from 'rxjs';
import { searchEither$ } from '@/common/search/plainSigns';
import { findByName } from '@/common/user/findByName';
import { UserService } from '@/common/user/service';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { GroupChallengeService } from '@/feature/community/challenges/service';
import { MessengerService } from '@/feature/community/messenger/service';
import { DailyNutritionService } from '@/feature/nutrition/dailyNutrition/service';
import { TrainerService } from '@/feature/people/clients/service';
import { TrainerNoteService } from '@/feature/people/trainerNotes/service';
import { MasterProgramService } from '@/feature/training/programs/library/service';
import { WorkoutDefService } from '@/feature/training/workoutDef/service';
import { searchData } from '@/ui/inputs/useSearchData';

test.each([
  ["O'Brien", 'o’bri'],
  ['O’Brien', "O'Brien"],
  ['Dwayne "Rocky" Moss', '“rocky”'],
  ['Push - Pull', 'push – pull'],
  ['Abs...', 'abs…'],
])('%s is found by %s, although phones type different quotes and dashes', (name, search) => {
  // The sign is in the last name, so the same text can be tried on a person and on a plain row
  // with a `name`.
  const person = { firstName: 'Ann', lastName: name };
  expect(findByName([person], search)).toEqual([person]);
  expect(searchData([{ name }], 'name', search)).toEqual([{ name }]);
});

test('the server is asked again with plain characters only if the typed ones match nothing', async () => {
  // One name has a straight apostrophe and the other a curly one, so neither form of the search
  // text alone finds both.
  const names = ["Farmer's walk", 'Mom’s stretch'];
  const asked: string[] = [];
  const search = (text: string, start = 0) => {
    // Stands in for the server and records each text it is asked for. `total` is counted before
    // `slice`, so it covers the matches on earlier pages too.
    const ask$ = (wanted: string) => {
      asked.push(wanted);
      const found = names.filter((name) => name.includes(wanted));
      return of({ found: found.slice(start), total: found.length });
    };
    return firstValueFrom(searchEither$(text, ask$, ({ total }) => total));
  };
  // The curly text matches nothing, so the total is 0 and "r's" is asked for next.
  expect((await search('r’s')).found).toEqual(["Farmer's walk"]);
  expect((await search('m’s')).found).toEqual(['Mom’s stretch']);
  // The page after the last match is empty but the total is still 1, so there is no second
  // request. Deciding by the length of the page would ask for "m's" and mix the results of two
  // searches.
  expect((await search('m’s', 1)).found).toEqual([]);
  // Three searches lead to four requests; the first one alone needed its plain form.
  expect(asked).toEqual(['r’s', "r's", 'm’s', 'm’s']);
});

/**
 * Unwraps the results of services that keep the total inside `data`, so that every row of the
 * table yields an object with `total`.
 */
const toData = <Data>({ data }: { data: Data }) => data;
/**
 * Holds the paging and ID fields of several requests together; each row adds what else its service
 * needs.
 */
const page = { userID: 1, challengeID: 2, start: 0, count: 30, view: 'inbox' };
test.each<[string, (service: RequestService, searchTerm: string) => Observable<{ total?: number }>]>([
  ['clients', (service, searchTerm) => new UserService(service).find$({ searchTerm })],
  ['trainers', (service, searchTerm) => new TrainerService(service).getList$({ searchTerm, start: 0 })],
  ['conversations', (service, searchTerm) => new MessengerService(service).searchThreads({ ...page, searchTerm })],
  [
    'participants',
    (service, searchTerm) => new GroupChallengeService(service).getThresholdParticipantList$({ ...page, searchTerm }),
  ],
  [
    'programs',
    (service, searchTerm) =>
      new MasterProgramService(service).search$(searchTerm).pipe(map(({ length: total }) => ({ total }))),
  ],
  [
    'workouts',
    (service, searchTerm) =>
      new WorkoutDefService(service).getWorkoutList$({ ...page, view: 'all', searchTerm }).pipe(map(toData)),
  ],
  [
    'recipes',
    (service, searchTerm) =>
      new DailyNutritionService(service)
        .getTabMealsLibrary$({ ...page, searchTerm, sort: 'lastModified', filters: { templateTypes: [] } })
        .pipe(map(toData)),
  ],
  [
    'favorites',
    (service, searchTerm) =>
      new DailyNutritionService(service).getSavedMealsList$({ ...page, userId: 1, searchTerm }).pipe(map(toData)),
  ],
  ['notes', (service, searchTerm) => new TrainerNoteService(service).getList$(1, searchTerm).pipe(map(toData))],
])("O'Brien is found among %s, which only the server can search", async (_, search$) => {
  // Has the ID and name fields of several kinds of rows, so one object can serve as a client, a
  // conversation or a recipe.
  const found = { id: 7, userID: 7, threadID: 7, firstName: 'Ann', lastName: "O'Brien", name: "Ann O'Brien" };
  // Answers with the same rows under the list name of each service, so that one handler fits the
  // whole table.
  fakeServer(({ body }) => {
    // The stored name has a straight apostrophe: "O’B" gives no rows, and "O'B" gives one.
    const rows = found.lastName.startsWith(body.searchTerm) ? [found] : [];
    const people = { users: rows, trainers: rows, threads: rows, participants: rows };
    const others = { programs: rows, workouts: rows, mealTemplates: rows, trainerNotes: rows };
    return { data: { ...people, ...others, total: rows.length } };
  });
  // A total of 1 can only come from the second request, so this fails for a service that sends
  // just the typed text.
  expect(await firstValueFrom(search$(new RequestService('https://api.test'), 'O’B'))).toMatchObject({ total: 1 });
});

test('keeps workouts that match the typed text, although the server sends no total', async () => {
  // Matches the curly form alone and sends `null` as the total. If that were taken as "nothing
  // found", the search would go on with "Mom's" and replace the workout with an empty list.
  fakeServer(({ body }) => ({ data: { workouts: body.searchTerm === 'Mom’s' ? [{ id: 7 }] : [], total: null } }));
  const found$ = new WorkoutDefService(new RequestService('https://api.test')).getWorkoutList$({
    ...page,
    view: 'all',
    searchTerm: 'Mom’s',
  });
  expect((await firstValueFrom(found$)).data.workouts).toHaveLength(1);
});

import { lastValueFrom, toArray } from 'rxjs';
import type { AddMealRequest, LoggedMeal } from '@/common/nutrition/types';
import { ChangedMeanwhile } from '@/core/server/failures';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { DailyNutritionService } from '@/feature/nutrition/dailyNutrition/service';
import { storage } from '@/platform/storage/storage';

const DAY = { userID: 11, date: '2024-03-05' };
const lunch: LoggedMeal = { mealGuid: 'lunch', name: 'lunch', foods: [] };
const egg = { foodId: 1, name: 'Egg', unit: 'piece', amount: 1, calories: 80, proteins: 6, carbs: 1, fat: 5 };

/** Starts a server with two lunches, one without a time and one at 12:30:01. `answers` are the results of the requests. */
const start = (...answers: ('done' | 'lost' | 'down')[]) => {
  const meals: LoggedMeal[] = [lunch, { ...lunch, mealGuid: 'earlier', mealTime: '2024-03-05 12:30:01' }];
  const requests = fakeServer(({ url, body }) => {
    const fate = answers.shift() ?? 'done';
    if (!url.includes('/get') && fate !== 'down') {
      const mealTime = body.toMealTime ?? body.mealTime;
      meals.push({ ...lunch, mealGuid: `new ${meals.length}`, mealTime });
    }
    return fate === 'done' ? { data: { nutrition: { ...DAY, id: 5, meals } } } : { status: 503 };
  });
  const service = new DailyNutritionService(new RequestService('https://api.test'));
  return { meals, requests, service };
};
const ended = (results: any) => lastValueFrom(results.pipe(toArray()));
afterEach(async () => storage.remove(...(await storage.keys())));

const added = (mealTime: string): AddMealRequest => ({ ...DAY, name: 'lunch', mealTime, foods: [], mode: 'add' });
const tracked = (toMealTime: string) =>
  ({
    userId: 11,
    toDate: DAY.date,
    toMealType: 'lunch',
    toMealTime,
    mealTemplateId: 5,
    multiplier: 1,
    mode: 'add',
  }) as const;

test.each<[string, (service: DailyNutritionService, time: string) => unknown]>([
  ['a new', (service, time) => service.addMeal$(added(`${DAY.date} ${time}`))],
  ['a saved', (service, time) => service.trackMeal$(tracked(time))],
])(
  "finds %s meal after a lost response, and doesn't mistake an equal one of the same minute for it",
  async (_, log) => {
    const { meals, service } = start('lost');
    expect(await ended(log(service, '12:30:07'))).toEqual([{ id: 5, mealGuid: 'new 2' }]);
    expect(meals).toHaveLength(3);
    const { service: other } = start('down');
    await expect(ended(log(other, '12:30:09'))).rejects.toMatchObject({ response: { status: 503 } });
  },
);

test('a first meal that hasn’t arrived is sent again, although the server leaves out a day without meals', async () => {
  const answers = [{ status: 503 }, { status: 503 }];
  const requests = fakeServer(
    ({ url }) => answers.shift() ?? { data: url.includes('/get') ? {} : { id: 5, mealGuid: 'new' } },
  );
  const service = new DailyNutritionService(new RequestService('https://api.test'));
  const add = () => ended(service.addMeal$(added(`${DAY.date} 12:30:07`)));
  await expect(add()).rejects.toMatchObject({ response: { status: 503 } });
  expect(await add()).toEqual([{ id: 5, mealGuid: 'new' }]);
  expect(requests.filter(({ url }) => url.endsWith('addMeal'))).toHaveLength(2);
});

test('a day whose last meal was deleted is loaded, although the server leaves out its empty list', async () => {
  fakeServer(() => ({ data: { nutrition: { ...DAY, id: 5, meals: undefined } } }));
  const service = new DailyNutritionService(new RequestService('https://api.test'));
  expect(await ended(service.get$(11, DAY.date))).toMatchObject([{ nutrition: { id: 5, meals: [] } }]);
});

test.each([
  ['a whole day', {}],
  ['one meal', { mealGuid: 'lunch' }],
])(
  'a copy of %s that got no response is made once, and again only if the first copy is already on screen',
  async (_, what) => {
    for (const isShown of [false, true]) {
      const { meals, service } = start('done', 'lost', 'down');
      let shown = [...meals];
      const request = { userID: 11, toDate: DAY.date, toName: 'lunch', mode: 'add', ...what } as const;
      const copy = () => ended(service.copyMeal$(request, () => shown));
      await expect(copy()).rejects.toMatchObject({ response: { status: 503 } });
      if (isShown) shown = [...meals];
      await copy();
      expect(meals).toHaveLength(isShown ? 4 : 3);
    }
  },
);

test("doesn't mistake the first of two copies into the same day for the second", async () => {
  const { meals, service } = start('done', 'done', 'done', 'down');
  const copy = (mealGuid: string) =>
    ended(service.copyMeal$({ userID: 11, toDate: DAY.date, toName: 'lunch', mode: 'add', mealGuid }));
  const [first, second] = await Promise.allSettled([copy('lunch'), copy('earlier')]);
  expect([first.status, second.status, meals.length]).toEqual(['fulfilled', 'rejected', 3]);
});

test('a meal that is edited after a lost response replaces the one that has arrived, and not the next meal', async () => {
  let meals: (AddMealRequest & { mealGuid: string })[] = [];
  let isDown = false;
  fakeServer(({ url, body }) => {
    if (url.endsWith('addMeal')) {
      meals.push({ ...body, mealGuid: `meal ${meals.length}` });
      isDown = !body.description;
    }
    if (url.endsWith('deleteMeal')) meals = meals.filter(({ mealGuid }) => mealGuid !== body.mealGuid);
    return isDown ? { status: 503 } : { data: { id: 5, mealGuid: 'new', nutrition: { ...DAY, id: 5, meals } } };
  });
  const service = new DailyNutritionService(new RequestService('https://api.test'));
  const meal = added(`${DAY.date} 12:30:07`);
  await expect(ended(service.addMeal$(meal))).rejects.toMatchObject({ response: { status: 503 } });
  isDown = false;
  await ended(service.addMeal$({ ...added(`${DAY.date} 12:41:30`), description: 'A coffee' }));
  expect(meals.map(({ description }) => description)).toEqual([undefined, 'A coffee']);
  await ended(service.addMeal$({ ...meal, description: 'With a banana' }));
  expect(meals.map(({ description }) => description)).toEqual(['A coffee', 'With a banana']);
});

test('sends meals one after the other, and deletes both of two days', async () => {
  const { requests, service } = start();
  const days = [5, 6].map((id) => ended(service.delete$(id, { userID: 11, date: '2024-03-05' })));
  await Promise.all([...days, ended(service.trackMeal$(tracked('12:30:07')))]);
  const sent = requests
    .filter(({ url }) => !url.includes('/get'))
    .map(({ url, body }) => [url.split('/').at(-1), body.id]);
  expect(sent).toEqual([
    ['delete', 5],
    ['delete', 6],
    ['trackMeal', undefined],
  ]);
});

test.each<[string, (service: DailyNutritionService, text: string) => unknown]>([
  ['meal', (service, description) => service.deleteMeal$(5, 'lunch', { ...lunch, description })],
  [
    'day',
    (service, description) => service.delete$(5, { ...DAY, seen: { ...DAY, meals: [{ ...lunch, description }] } }),
  ],
  [
    'recipe',
    (service, mealName) => service.deleteMealTemplate$(7, { mealTemplateId: 7, templateType: 'client', mealName }),
  ],
])("doesn't delete a %s that has changed since the user has seen it", async (_, remove) => {
  const meal = { ...lunch, description: 'Soup' };
  const requests = fakeServer(() => ({ data: { nutrition: { ...DAY, id: 5, meals: [meal] }, mealName: 'Soup' } }));
  const service = new DailyNutritionService(new RequestService('https://api.test'));
  await expect(ended(remove(service, 'Salad'))).rejects.toThrow(ChangedMeanwhile);
  expect(requests).toHaveLength(1);
  await ended(remove(service, 'Soup'));
  expect(requests[2].url).toMatch(/delete/);
});

test("doesn't merge an edit into a record if the response lacks its foods", async () => {
  const requests = fakeServer(() => ({
    data: { nutrition: { ...DAY, id: 5, meals: [{ ...lunch, foods: null }] }, mealName: 'Eggs', foods: null },
  }));
  const service = new DailyNutritionService(new RequestService('https://api.test'));
  const toast = { ...egg, foodId: 2, name: 'Toast' };
  jest.useFakeTimers();
  const results = Promise.allSettled([
    ended(
      service.setMeal$(
        { id: 5, date: DAY.date },
        {
          seen: { ...lunch, foods: [egg, toast] },
          edited: { ...lunch, foods: [egg] },
        },
      ),
    ),
    ended(
      service.setSavedMeal$(7, {
        seen: { mealName: 'Eggs', foods: [egg, toast] },
        edited: { mealName: 'Eggs', foods: [egg] },
      }),
    ),
  ]);
  await jest.runAllTimersAsync();
  jest.useRealTimers();
  expect((await results).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  expect(requests.filter(({ url }) => !url.includes('/get'))).toEqual([]);
});

test('a new description doesn’t change a type of meal that this version doesn’t know', async () => {
  const brunch = { ...lunch, name: 'brunch' };
  const requests = fakeServer(() => ({ data: { nutrition: { ...DAY, id: 5, meals: [brunch] } } }));
  const service = new DailyNutritionService(new RequestService('https://api.test'));
  const [{ nutrition }]: any = await ended(service.get$(11, DAY.date));
  const seen: LoggedMeal = nutrition.meals[0];
  await ended(service.setMeal$({ id: 5, date: DAY.date }, { seen, edited: { ...seen, description: 'Eggs' } }));
  expect([seen.name, requests.at(-1)?.body.name]).toEqual(['snacks', 'brunch']);
});

test('amounts that the server sends as texts become numbers, and unknown ones stay unknown', async () => {
  const serving = { name: 'cup', amount: '1', nutrients: [{ nutrNo: '208', nutrVal: '307' }, { nutrNo: 204 }] };
  const meal = { ...lunch, foods: [{ ...egg, calories: '80' }] };
  fakeServer(({ url }) => ({
    data: url.endsWith('getFood') ? { foodId: 1, serving: [serving] } : { nutrition: { ...DAY, id: 5, meals: [meal] } },
  }));
  const service = new DailyNutritionService(new RequestService('https://api.test'));
  const [[{ data: food }], [{ nutrition }]]: any = [
    await ended(service.getFood$(11, 1)),
    await ended(service.get$(11, DAY.date)),
  ];
  expect(food.serving).toMatchObject([{ amount: 1, nutrients: [{ nutrNo: 208, nutrVal: 307 }, { nutrNo: 204 }] }]);
  expect(food.serving[0].nutrients[1].nutrVal).toBeUndefined();
  expect(nutrition.meals[0].foods[0].calories).toBe(80);
});

describe('changes by other users', () => {
  /** A server with one meal and one favourite meal, both with this description. */
  const keep = (description: string) => {
    const meal = { ...lunch, description, foods: [{ ...egg, foodId: 1 }] };
    const requests = fakeServer(({ url }) => ({
      data: url.includes('getSavedMeal')
        ? { ...favorite, description }
        : { nutrition: { ...DAY, id: 5, meals: [meal] } },
    }));
    const sent = () => requests.filter(({ url }) => !url.includes('/get')).map(({ body }) => body);
    return { sent, service: new DailyNutritionService(new RequestService('https://api.test')) };
  };
  const egg = { name: 'Egg', unit: 'piece', amount: 1, calories: 80, proteins: 6, carbs: 1, fat: 5 };
  const favorite = { mealTemplateId: 7, mealName: 'Sunday eggs', foods: [{ ...egg, foodId: 1 }] };

  test("shows another user's new description before it is replaced", async () => {
    const { sent, service } = keep('Salad');
    const [seen, edited] = ['Soup', 'Soup and bread'].map((description) => ({ ...lunch, description }));
    const [old, changed] = [seen, edited].map(({ description }) => ({ mealName: 'Sunday eggs', description }));
    for (const save of [
      () => service.setMeal$({ id: 5, date: DAY.date }, { seen, edited }),
      () => service.setSavedMeal$(7, { seen: old, edited: changed }),
    ]) {
      await expect(ended(save())).rejects.toThrow(ChangedMeanwhile);
      expect(sent()).toHaveLength(0);
    }
  });

  test.each([
    ['is sent', '', '', 'Soup'],
    ['doesn’t undo a newer one', '', 'Soup and bread', 'Soup and bread'],
    ['doesn’t bring back one that was deleted', 'Salad', '', ''],
  ])(
    'a description that was still pending at a kill of the app %s, and the other fields stay',
    async (_, before, now, description) => {
      const { sent, service } = keep(now);
      const [seen, edited] = [before, 'Soup'].map((text) => ({ ...lunch, description: text }));
      await ended(service.setMeal$({ id: 5, date: DAY.date }, { seen, edited }, { maybeApplied: true }));
      const [old, renamed] = [before, 'Soup'].map((text) => ({ mealName: 'Eggs', description: text }));
      await ended(service.setSavedMeal$(7, { seen: old, edited: renamed }, { maybeApplied: true }));
      expect(sent()).toMatchObject([
        { description, foods: [{ foodId: 1 }] },
        { description, mealName: 'Sunday eggs' },
      ]);
      expect(sent()[1].foods).toBeUndefined();
    },
  );
});

const soup = { mealName: 'Soup', foods: [egg], recipeServingAmount: 1, prepareTime: null, cookTime: 4 };
const oats = {
  ...{ userID: 11, foodId: 5, name: 'Oats' },
  serving: [{ name: 'bowl', amount: 1, nutrients: [{ nutrNo: 208, nutrVal: 320 }] }],
};
test.each<[string, (service: DailyNutritionService, isSecond: boolean) => unknown, object[]]>([
  [
    'a recipe with another name is a new one',
    (service, isSecond) => service.addMealTemplate$(11, { ...soup, mealName: isSecond ? 'Salad' : 'Soup' }),
    [
      { path: 'addMealTemplate', mealName: 'Soup' },
      { path: 'addMealTemplate', mealName: 'Salad' },
    ],
  ],
  [
    'a recipe with the same name replaces the one that has arrived',
    (service, isSecond) => service.addMealTemplate$(11, { ...soup, cookTime: isSecond ? 5 : 4 }),
    [{ cookTime: 4 }, { mealTemplateId: 9, cookTime: 5 }],
  ],
  [
    'a food that was already replaced keeps the newest changes',
    (service, isSecond) => service.setCustomFood$({ ...oats, name: isSecond ? 'Barley' : 'Rye' }),
    [
      { foodId: 5, name: 'Rye' },
      { foodId: 9, name: 'Barley' },
    ],
  ],
])('saving again after a lost response keeps all changes: %s', async (_, save, expected) => {
  let isDown = true;
  const sent: object[] = [];
  fakeServer(({ url, body }) => {
    if (!url.includes('/get')) sent.push({ path: url.split('/').at(-1), ...body });
    if (isDown) return { status: 503 };
    const mealTemplates = [{ mealTemplateId: 9, templateType: 'client', mealName: 'Soup', caloriesSummary: 80 }];
    const foods = url.includes('getFoodList') ? [{ ...sent[0], foodId: 9 }] : [egg];
    return { data: { ...soup, foodId: 9, mealTemplateId: 9, mealTemplates, foods } };
  });
  const service = new DailyNutritionService(new RequestService('https://api.test'));
  await expect(ended(save(service, false))).rejects.toMatchObject({ response: { status: 503 } });
  isDown = false;
  await ended(save(service, true));
  expect(sent).toMatchObject(expected);
});

test.each([
  ['after any number of lost responses', { Millet: 'lost', Barley: 'lost', Spelt: 'done' }, 8],
  ['after a missing connection, and an equal food stays unchanged', { Rye: 'away', Spelt: 'done' }, 6],
])('a food can be edited again %s', async (_, tries, foodId) => {
  jest.useFakeTimers();
  const other = { ...oats, foodId: 1, name: 'Rye' };
  let food = { ...oats, foodId: 5 };
  let fate = '';
  fakeServer(({ url, body }) => {
    if (fate === 'down') return { status: 503 };
    if (url.includes('getFoodList')) return { data: { foods: [food, other] } };
    if (fate === 'away') return { status: 504 };
    if (body.foodId !== food.foodId) return { status: 404 };
    food = { ...body, foodId: food.foodId + 1 };
    if (fate !== 'lost') return { data: { foodId: food.foodId } };
    fate = 'down';
    return { status: 504 };
  });
  const service = new DailyNutritionService(new RequestService('https://api.test'));
  for (const [name, next] of Object.entries(tries)) {
    fate = next;
    const saved = Promise.allSettled([ended(service.setCustomFood$({ ...oats, name }))]);
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await saved).toMatchObject([{ status: next === 'done' ? 'fulfilled' : 'rejected' }]);
  }
  expect(food).toMatchObject({ foodId, name: 'Spelt' });
  jest.useRealTimers();
});

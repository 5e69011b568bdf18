import { firstValueFrom } from 'rxjs';
import { DEFAULT_UNITS } from '@/common/units/units';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { DailyNutritionService } from '@/feature/nutrition/dailyNutrition/service';
import { GraphsService } from '@/feature/progress/graphs/service';
import { HealthDataService } from '@/feature/progress/healthSync/service';
import { PhotoService } from '@/feature/progress/photos/service';
import { loadTile } from '@/feature/progress/progressTiles/loadTile';
import type { TileKind } from '@/feature/progress/progressTiles/types';

const load = async (kind: TileKind, answer: object | ((body: any) => object)) => {
  const sent = fakeServer(({ body }) => ({ data: typeof answer === 'function' ? answer(body) : answer }));
  const requests = new RequestService('https://api.test');
  const services = servicesWith({
    dailyNutritionService: new DailyNutritionService(requests),
    GraphsService: new GraphsService(requests),
    healthDataService: new HealthDataService(requests),
    PhotoService: new PhotoService(requests),
  });
  const { payload } = await firstValueFrom(loadTile(kind, { userID: 11, units: DEFAULT_UNITS, services }));
  return { sent: sent[0].body, tile: payload };
};

beforeEach(() => void jest.useFakeTimers({ now: new Date(2026, 4, 31, 9), doNotFake: ['setTimeout', 'nextTick'] }));
afterEach(() => void jest.useRealTimers());

const two = { id: 2, date: '2026-03-10' };
const one = { id: 1, date: '2026-03-07' };

test.each<[string, TileKind, object, object]>([
  [
    'the newest value, wherever it stands, and a line whose points lie by day',
    'bodyWeight',
    {
      points: [
        { ...two, value: 158 },
        { ...one, value: 160 },
      ],
      unit: 'lbs',
    },
    {
      value: 158,
      unit: 'lbs',
      type: 'bodyweight',
      lastRecordedDate: '2026-03-10',
      graphData: [
        { x: 0, y: 160 },
        { x: 3, y: 158 },
      ],
    },
  ],
  ['percent, whatever the server says', 'bodyFat', { points: [{ ...one, value: 20 }], unit: 'kg' }, { unit: '%' }],
  ['nothing', 'leanBodyMass', { points: [] }, { graphData: [], value: 0, unit: '', lastRecordedDate: '' }],
  [
    'the steps of a day in all',
    'steps',
    {
      healthData: [
        { ...one, data: { steps: 4000 } },
        { ...one, id: 2, data: { steps: 500 } },
      ],
    },
    { value: 4500, unit: 'steps', graphData: [{ x: 0, y: 4500 }] },
  ],
  [
    'all energy',
    'calorieOut',
    { healthData: [{ ...one, data: { activeEnergy: 500, restingEnergy: 1500 } }] },
    { value: 2000, unit: 'cal' },
  ],
  [
    'both values of a blood pressure, each reading on its own',
    'bloodPressure',
    {
      healthData: [
        { ...one, data: { systolic: 120, diastolic: 80 } },
        { ...one, id: 2, data: { systolic: 118 } },
      ],
    },
    {
      value: 118,
      additionalValue: 0,
      graphDataAdditional: [
        { x: 0, y: 80 },
        { x: 0, y: 0 },
      ],
    },
  ],
  [
    'the blood pressure that was entered by hand, which has no time, and not the cuff’s',
    'bloodPressure',
    {
      healthData: [
        { ...one, data: { systolic: 118, diastolic: 78 } },
        { ...one, id: 2, date: `${one.date} 07:00:00`, data: { systolic: 140, diastolic: 90 } },
      ],
    },
    { value: 118, additionalValue: 78 },
  ],
  [
    'what was eaten last',
    'caloricIntake',
    { nutrition: [{ date: '2026-03-07', calories: 1799.62 }] },
    { value: 1800, unit: 'cal', date: '2026-03-07' },
  ],
  ['no day without meals', 'caloricIntake', { nutrition: [] }, { value: 0, date: null, lastRecordedDate: '' }],
  [
    'the photos of the newest day alone',
    'progressPhoto',
    {
      photos: [
        { date: '2026-03-10', front: 4, back: 6 },
        { date: '2026-03-07', front: 1 },
      ],
    },
    { getIds: [4, 6], lastRecordedDate: '2026-03-10' },
  ],
])('a tile shows %s', async (_what, kind, answer, tile) => {
  expect((await load(kind, answer)).tile).toMatchObject(tile);
});

test.each([
  ['full', '2026-03-10', '2026-03-10'],
  ['full', '2026-03-10', undefined],
  ['modified', '2026-03-07', '2026-03-10'],
  ['modified', undefined, '2026-03-10'],
  ['', undefined, undefined],
])('the tile shows the latest type of movement screen: %s', async (type, full, modified) => {
  const dates: Record<string, string | undefined> = { full, modified };
  const { tile } = await load('fmsScore', (body) => {
    const date = dates[body.type];
    return { fms: date ? [{ id: 1, date, score: 14 }] : [] };
  });
  expect(tile).toMatchObject({ type, value: type ? 14 : 0 });
});

test('tiles request three months, and for sleep the nights that end in this time', async () => {
  expect((await load('steps', {})).sent).toMatchObject({ userID: 11, startDate: '2026-02-28', endDate: '2026-05-31' });
  const { startTime, endTime } = (await load('sleep', {})).sent;
  expect([startTime, endTime].map((time) => new Date(`${time}Z`).getHours())).toEqual([18, 18]);
});

import { lastValueFrom } from 'rxjs';
import type { Exercise } from '@/common/workouts/types';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { ExerciseService } from '@/feature/training/exerciseLibrary/service';
import { buildChips, buildNewTag, buildTags, buildTagsArray } from '@/feature/training/exerciseLibrary/tags';

test.each([
  [undefined, 'abs', false, ['abs']],
  [['abs'], 'lats', false, ['abs', 'lats']],
  [['abs', 'lats'], 'abs', false, ['lats']],
  [['abs'], 'abs', false, []],
  ['name', 'dateAdded', true, 'dateAdded'],
])('with %j selected, a press on %s results in %j', (current, value, singleChoice, next) => {
  expect(buildNewTag(current, value, singleChoice)).toEqual(next);
});

test("chips are sorted by name and leave out values that the business doesn't have", () => {
  const filters = { mainMuscle: ['abs'], level: ['beginner', 'power'], mechanics: ['compound'], source: ['custom'] };
  const labels = (isZarvo: boolean) => buildChips(filters, isZarvo).map(({ label }) => label);
  expect(labels(false)).toEqual(['Abs', 'Beginner', 'Compound', 'Custom Exercises']);
  expect(labels(true)).toEqual(['Custom Exercises', 'Power']);
});

test("an exercise's tags are edited by group and sent as a list", () => {
  const tags = [
    { type: 'equipment' as const, name: 'box' },
    { type: 'level' as const, name: 'beginner' },
    { type: 'equipment' as const, name: 'mat' },
  ];
  const record = buildTags({ tags });
  expect(record).toEqual({ mainMuscle: [], equipment: ['box', 'mat'], movement: [], level: 'beginner', mechanics: '' });
  expect(buildTagsArray(record, false)).toEqual([
    { type: 'equipment', name: 'box', label: 'Box' },
    { type: 'equipment', name: 'mat', label: 'Mat' },
    { type: 'level', name: 'beginner', label: 'Beginner' },
  ]);
});

test('a change of the tags keeps those of a group that this version doesn’t know', async () => {
  const tags = [
    { type: 'equipment', name: 'box' },
    { type: 'surface', name: 'sand' },
  ] as Exercise['tags'];
  const requests = fakeServer(() => ({ data: { id: 7, name: 'Carry', recordType: 'strength', tags } }));
  const seen = buildTags({ tags });
  const edit = { seen, edited: { ...seen, equipment: ['mat'] } };
  const service = new ExerciseService(new RequestService('https://api.test'));
  await lastValueFrom(service.setTags$(7, edit, (record) => buildTagsArray(record, false)));
  expect(requests.at(-1)?.body.tags.map(({ name }: { name: string }) => name)).toEqual(['mat', 'sand']);
});

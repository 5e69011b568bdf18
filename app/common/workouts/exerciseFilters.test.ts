/*
 * Checks how the filters and tags differ between Zarvo and other businesses, and which equipment
 * is collected from a workout. Titles, labels and keys are compared as ordered lists, so a moved
 * group fails the test just like a missing one.
 */
import { buildEquipment, extractEquipmentList } from '@/common/workouts/equipment';
import { buildFiltersConfig, type OptionGroups, onDemandFiters, tags } from '@/common/workouts/exerciseFilters';
import type { Filter } from '@/common/workouts/types';

const titles = (groups: OptionGroups) => Object.values(groups).map(({ title }) => title);
/**
 * A missing group gives `undefined`, so it shows up as a failed comparison and not as an
 * exception.
 */
const labels = (group?: { value: { label: string }[] }) => group?.value.map(({ label }) => label);

test('a Zarvo business has its own filter groups and labels', () => {
  const [others, zarvo] = [buildFiltersConfig(false), buildFiltersConfig(true)];
  expect(titles(others)).toEqual(['Library', 'Main Muscle', 'Equipment', 'Movement', 'Mechanics', 'Level']);
  expect(titles(zarvo)).toEqual(['Library', 'Equipment', 'Movement', 'Level']);
  expect([labels(others.source), labels(zarvo.source)]).toEqual([
    ['Custom Exercises', 'Quillmoor'],
    ['Custom Exercises', 'Zarvo'],
  ]);
  expect(labels(zarvo.level)).toEqual(['Stability', 'Strength', 'Power']);
  expect(labels(others.mainMuscle)?.slice(0, 2)).toEqual(['Abductors', 'Abs']);
  // String keys keep the order in which they were written, so this checks the display order: the
  // level comes first for Zarvo and last for the others.
  expect(Object.keys(tags(true))).toEqual(['level', 'equipment', 'movement']);
  expect(Object.keys(tags(false))).toEqual(['mainMuscle', 'equipment', 'movement', 'mechanics', 'level']);
  expect(onDemandFiters(false).duration?.at(-1)).toEqual({ value: '999', label: '1h+' });
});

test('lists the equipment of a workout without duplicates', () => {
  const exercise = (...names: [string, Filter][]) => ({
    def: { id: 1, name: 'Press', recordType: 'strength' as const, tags: names.map(([name, type]) => ({ name, type })) },
  });
  // `barbell` occurs in two exercises but is listed once. `mat` is left out although equipment of
  // that name exists, because its type here is a movement. The rest has no `tags` at all.
  const needed = extractEquipmentList([
    exercise(['barbell', 'equipment'], ['chestMid', 'mainMuscle']),
    { def: { id: 2, name: 'Rest', recordType: 'rest' } },
    exercise(['bench', 'equipment'], ['barbell', 'equipment'], ['mat', 'movement']),
  ]);
  expect(needed).toEqual(['barbell', 'bench']);
  expect(buildEquipment(false)).toHaveLength(49);
});

import { readList } from '@/core/server/readList';

type Place = { id: number; name: string; city?: string };

test('an odd record costs itself, and an answer without its list is a failure', () => {
  const places = [{ id: 1, name: 'North' }, { id: 2 }, { name: 'South' }, { id: 0, name: '' }] as Place[];
  expect(readList(places, 'id', 'name')).toEqual([places[0], places[3]]);
  expect(() => readList<Place>(undefined, 'id')).toThrow('list');
});

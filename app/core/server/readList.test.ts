import { crashLogger } from '@/core/errors/crashLogger';
import { readList } from '@/core/server/readList';

type Place = { id: number; name: string; city?: string; rooms?: { size: { width: number } }[] };

test('an odd record costs itself, and an answer without its list is a failure', () => {
  const places = [{ id: 1, name: 'North' }, { id: 2 }, { name: 'South' }, { id: 0, name: '' }, null] as Place[];
  expect(readList(places, 'id', 'name')).toEqual([places[0], places[3]]);
  expect(() => readList<Place>(undefined, 'id')).toThrow('list');
});

test('a record that cannot be read is left out, at every depth, and leaves one trace', () => {
  const recordError = jest.spyOn(crashLogger, 'recordError').mockImplementation();
  const places = [
    { id: 1, rooms: [{ size: { width: 3 } }, {}, {}] },
    { id: 2 },
    { rooms: [] },
    { id: 4, city: 'closed', rooms: [] },
  ] as unknown as Place[];
  const toPlace = ({ id, city, rooms }: Place) =>
    city === 'closed' ? undefined : { id, widths: readList(rooms, ({ size }) => size.width) };
  expect(readList(places, toPlace, 'id')).toEqual([{ id: 1, widths: [3] }]);
  expect(recordError).toHaveBeenCalledTimes(2);
});

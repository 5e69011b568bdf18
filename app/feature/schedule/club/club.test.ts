import { saveClubOccupancy, saveLocations, setFavoriteLocation } from '@/feature/schedule/club/actions';
import { formatHours } from '@/feature/schedule/club/hours';
import { getPosition, searchClubs } from '@/feature/schedule/club/places';
import { clubReducer } from '@/feature/schedule/club/reducer';
import { buildAddress } from '@/feature/schedule/club/selectors';

test('the opening hours start with the current weekday', () => {
  const week = [
    { weekDay: 'Sunday', isClose: true, openTime: '08:00', closeTime: '12:00' },
    { weekDay: 'Monday', openTime: '06:30', closeTime: '22:00' },
    { weekDay: 'Tuesday' },
  ];
  // A Monday.
  expect(formatHours(week, '2026-06-01').map(({ weekDay, hours }) => `${weekDay}: ${hours}`)).toEqual([
    'Monday: 6:30 AM - 10:00 PM',
    'Tuesday: -',
    'Sunday: Closed',
  ]);
  expect(formatHours(week, '2026-06-04').map(({ weekDay }) => weekDay)).toEqual(['Sunday', 'Monday', 'Tuesday']);
  expect(formatHours([], '2026-06-01')).toEqual([]);
});

test('an address omits missing parts', () => {
  const address = { address1: ' 12 Main St ', address2: ' ', city: 'Ottawa', zipCode: 'K1A 0B1', state: 'ON' };
  expect(buildAddress(address)).toBe('12 Main St, Ottawa, K1A 0B1, ON');
  expect(buildAddress({ city: null } as object)).toBe('');
});

test.each([
  [
    { lat: '47.6', lng: '-122.3' },
    { latitude: 47.6, longitude: -122.3 },
  ],
  [{ lat: 47.6 }, undefined],
])('a club with the coordinates %j is on the map at %j', (sent, position) => {
  expect(getPosition({ id: 1, name: 'Pier', ...sent } as any)).toEqual(position);
});

test('a reloaded list keeps the occupancy, and a new favorite changes nothing else', () => {
  const occupancy = { currentOccupancy: 12, maxOccupancy: 90 };
  const list = saveLocations(3, { locations: [{ id: 1, name: 'Pier', distance: 4 }] });
  const actions = [saveClubOccupancy(3, 1, occupancy), list, saveClubOccupancy(3, 1, occupancy), list];
  const { byGroup } = [...actions, setFavoriteLocation(3, 1, true)].reduce(
    clubReducer,
    clubReducer(undefined, { type: '' }),
  );
  expect(byGroup[3].locationById[1]).toEqual({ id: 1, name: 'Pier', distance: 4, isFavorite: true, occupancy });
});

test.each([
  ['pi', [1, 2]],
  ['TOWN ', [2]],
  ['9824', [1]],
  ['nowhere', []],
])('the search for "%s" finds the clubs %s', (text, ids) => {
  const clubs = [
    { id: 1, name: 'East Pier', zipCode: '98241' },
    { id: 2, name: 'Old Town' },
  ];
  expect(searchClubs(clubs, text).map(({ id }) => id)).toEqual(ids);
});

import { fireEvent, screen } from '@testing-library/react-native';
import { choices, toggle } from '@/feature/schedule/classes/components/filter/choices';
import { FindAClassListItemButton } from '@/feature/schedule/classes/components/finder/FindAClassListItemButton';
import { buildFinderRows } from '@/feature/schedule/classes/components/finder/finderRows';
import { mapClassTimeToLocal } from '@/feature/schedule/classes/times';
import type { ClubClass } from '@/feature/schedule/classes/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

const yoga: ClubClass = {
  externalID: '7',
  externalApplicationID: 'HC-1',
  className: 'Yoga',
  startDate: '2026-06-03 12:00:00',
  endDate: '2026-06-03 13:00:00',
  stopBookingTimeDate: '2999-06-03 12:00:00',
  clientCount: 11,
  maxClients: 12,
};
const full = { clientCount: 12 };

test.each<[string, Partial<ClubClass>, 'opens' | 'opensBooking' | null]>([
  ['BOOK', {}, 'opens'],
  ['BOOK', { clientCount: 13 }, 'opens'],
  ['FULL', full, null],
  ['JOIN WAITLIST', { ...full, waitlistSupported: true }, 'opens'],
  ['FULL', { ...full, waitlistSupported: true, waitlistFull: true }, null],
  ['FULL', { ...full, waitlistSupported: true, stopBookingTimeDate: undefined }, null],
  ['BOOKED', { ...full, isBooked: true }, 'opensBooking'],
  ['ON WAITLIST', { ...full, waitlistID: 'w' }, 'opensBooking'],
  ['CLASS AVAILABLE', { waitlistID: 'w', waitlistFull: true }, 'opens'],
])('the button says %s for a class with %j', (text, changes, expected) => {
  const pressed: string[] = [];
  renderIn(
    <FindAClassListItemButton
      item={{ ...yoga, ...changes }}
      onBookedPress={() => pressed.push('opensBooking')}
      onPress={() => pressed.push('opens')}
    />,
  );
  fireEvent.press(screen.getByText(text));
  expect(pressed).toEqual(expected ? [expected] : []);
});

test('days without classes are shown as free only after all classes are loaded', () => {
  const range = { startDate: '2026-06-02 00:00:00', endDate: '2026-06-04 23:59:59' };
  const kinds = (next: string) =>
    buildFinderRows([mapClassTimeToLocal(yoga)], range, { startDate: next }).map(({ kind }) => kind);
  expect(kinds(range.startDate)).toEqual(['day', 'free', 'day', 'class']);
  expect(kinds(range.endDate)).toEqual(['day', 'free', 'day', 'class', 'day', 'free']);
});

test('up to five clubs can be selected, but only one instructor', () => {
  const press = (choice: keyof typeof choices, ...ids: string[]) =>
    ids.reduce((chosen, id) => toggle(chosen, id, choices[choice]), [] as string[]);
  expect(press('location', '1', '2', '3', '4', '5', '6')).toEqual(['1', '2', '3', '4', '5']);
  expect(press('location', '1', '2', '3', '4', '5', '2', '6')).toEqual(['1', '3', '4', '5', '6']);
  expect(press('instructor', 'a', 'b', 'b')).toEqual(['b']);
});

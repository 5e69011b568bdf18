/*
 * Checks that both looks of the settings behave alike, by running each test once per look. The
 * first test renders single rows with a switch, and the second renders whole lists with hidden,
 * pressable, value-only and switch rows. Pressable rows are counted by their `TouchableHighlight`.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { TouchableHighlight } from 'react-native';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { SettingsItem as RedesignedItem } from '@/ui/settings/reimagine/SettingsItem';
import { SettingsListReimagine } from '@/ui/settings/reimagine/SettingsListReimagine';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsListWithHooks } from '@/ui/settings/SettingsListWithHooks';
import type { SettingsSection } from '@/ui/settings/types';

const open = jest.fn();
const toggle = jest.fn();
// The mocks are shared by all runs, so without this the exact call counts would include earlier
// runs.
beforeEach(() => jest.clearAllMocks());

test.each([
  ['classic', SettingsItem, true],
  ['redesigned', RedesignedItem, 'true'],
])('a %s row with a switch reacts only to its switch, also when the row is disabled', (_look, Item, on) => {
  // The two items type `value` differently, boolean and string, so the cast lets one piece of JSX
  // render either.
  const Row = Item as typeof SettingsItem;
  renderIn(<Row disabled onPress={open} onToggleSwitch={toggle} switchType title="News" value={on} />);
  expect(screen.UNSAFE_queryAllByType(TouchableHighlight)).toHaveLength(0);
  fireEvent(screen.getByRole('switch', { name: 'News' }), 'valueChange', false);
  // The switch is controlled: it stays on after the event, because nobody passed a new value.
  expect(screen.getByRole('switch')).toHaveProp('value', true);
  expect(toggle.mock.calls).toEqual([[false]]);
});

const sections: SettingsSection[] = [
  {
    title: 'Account',
    data: [
      { id: 'a', name: 'Units', onPress: open, value: 'kg' },
      { id: 'b', name: 'Born', onPress: open, renderValueOnly: true, value: '1990' },
      { id: 'c', name: 'Hidden row', hide: true },
      { id: 'd', name: 'News', switchType: true, value: 'true', onToggleSwitch: toggle },
    ],
  },
  { title: 'All hidden', data: [{ id: 'e', name: 'Hidden too', hide: true }] },
  { title: 'Hidden section', hide: true, data: [{ id: 'f', name: 'Never' }] },
];

test.each([
  ['classic', SettingsListWithHooks],
  ['redesigned', SettingsListReimagine],
])('the %s list leaves out hidden rows, and the other rows can be pressed or switched', (_look, List) => {
  renderIn(<List data={sections} />);
  for (const text of ['Hidden row', 'Hidden too', 'Hidden section', 'Never'])
    expect(screen.queryByText(text)).toBeNull();
  // The heading stays although its only row is hidden.
  screen.getByText('All hidden');
  screen.getByText('1990');
  // Neither the row with only a value nor the row with the switch is a button.
  expect(screen.UNSAFE_getAllByType(TouchableHighlight)).toHaveLength(1);
  fireEvent.press(screen.getByText('Units'));
  expect(open).toHaveBeenCalledTimes(1);
  const control = screen.getByRole('switch');
  expect(control).toHaveProp('value', true);
  fireEvent(control, 'valueChange', false);
  // The list passes the row's name, whereas the single item above passes the switch's new boolean.
  expect(toggle).toHaveBeenCalledWith('News');
});

import { fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Image, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { ItemValue } from '@/ui/list/ItemValue';
import { selectableItemImages } from '@/ui/list/images';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { ListDividerReimagine } from '@/ui/list/reimagine/ListDividerReimagine';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { listButtonImages } from '@/ui/list/selectable/images';
import { SelectableItem as RedesignedSelectableItem } from '@/ui/list/selectable/SelectableItem';
import { XolSelectableItem } from '@/ui/list/selectable/XolSelectableItem';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { FontScalingProvider } from '@/ui/text/FontScalingProvider';

const styleOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style);
const outermost = () => StyleSheet.flatten(screen.root.props.style);

it('shows the highlight of a press through a row', () => {
  const row = (
    <ListItem>
      <AnimatedLabel>Row</AnimatedLabel>
    </ListItem>
  );
  const ground = () => {
    const styles = screen.UNSAFE_getAllByType(View).map(({ props }) => StyleSheet.flatten(props.style));
    const rows = styles.filter((style) => style?.height === ListItem.Height.Small);
    return rows.map(({ backgroundColor }) => backgroundColor);
  };
  renderIn(row);
  expect(ground()).toEqual([colorTable.colors.white]);
  renderIn(<ListTouchable>{row}</ListTouchable>);
  expect(ground()).toStrictEqual([undefined]);
});

it('lets a row grow if its text follows a large font size of the device', () => {
  // The simulated device has a font size of 200 %.
  const row = <ListItem size={ListItem.Size.Medium} />;
  const sizes = ({ height, minHeight }: ViewStyle) => [height, minHeight];
  renderIn(row);
  expect(sizes(outermost())).toEqual([ListItem.Height.Medium, undefined]);
  renderIn(<FontScalingProvider>{row}</FontScalingProvider>);
  expect(sizes(outermost())).toEqual(['auto', ListItem.Height.Medium]);
});

describe.each([
  ['SelectableItem', SelectableItem],
  ['the redesigned SelectableItem', RedesignedSelectableItem],
  ['XolSelectableItem', XolSelectableItem],
])('%s', (_name, Item: (props: Pick<ComponentProps<typeof SelectableItem>, ItemProp>) => React.ReactNode) => {
  it('can be pressed anywhere, unless it is disabled', () => {
    const onPress = jest.fn();
    renderIn(
      <>
        <Item onPress={onPress} secondaryText="12" text="Kettlebell" />
        <Item disabled onPress={onPress} text="Barbell" />
      </>,
    );
    fireEvent.press(screen.getByText('Barbell'));
    expect(onPress).not.toHaveBeenCalled();
    fireEvent.press(screen.getByText('12'));
    expect(onPress).toHaveBeenCalledTimes(1);
    expect(styleOf('Barbell').opacity).toBe(0.5);
    // VoiceOver reads only the text of a row.
    expect(screen.getByText('Barbell').props.accessibilityState?.disabled).toBe(true);
    expect(styleOf('Kettlebell').opacity).toBeUndefined();
  });

  it('is found by its test id or its text, and reports whether it is selected', () => {
    const { PICKER_SHEET, SELECTABLE_ITEM } = TEST_ID;
    renderIn(
      <>
        <Item selected text="One" />
        <Item testID={PICKER_SHEET.SELECTABLE_ITEM} text="Two" />
      </>,
    );
    const chosen = (id?: string) => screen.getByTestId(id as string).props.accessibilityState?.selected;
    expect(chosen(getTestID(SELECTABLE_ITEM.BUTTON, 'One'))).toBe(true);
    expect(chosen(getTestID(PICKER_SHEET.SELECTABLE_ITEM))).toBe(false);
  });
});
type ItemProp = 'text' | 'secondaryText' | 'selected' | 'disabled' | 'onPress' | 'testID';

it('marks the selected option, and the others only if there is an icon for them', () => {
  const icon = listButtonImages.options;
  const pictures = () => screen.UNSAFE_queryAllByType(Image).map(({ props }) => props.source);
  renderIn(<SelectableItem icon={icon} iconComponent={<AnimatedLabel>Never</AnimatedLabel>} selected text="One" />);
  expect(pictures()).toEqual([icon, selectableItemImages.checked]);
  expect(screen.queryByText('Never')).toBeNull();
  renderIn(<SelectableItem text="Two" />);
  expect(pictures()).toEqual([]);
  renderIn(<SelectableItem text="Three" unselectedIcon={icon} />);
  expect(pictures()).toEqual([icon]);
});

it('insets a divider on the left, or on both sides', () => {
  const inset = (element: React.ReactElement) => {
    renderIn(element);
    const { paddingLeft, paddingRight } = outermost();
    return [paddingLeft, paddingRight];
  };
  expect(inset(<ListDivider offset={16} />)).toEqual([16, undefined]);
  expect(inset(<ListDivider offset={16} offsetHorizontal={0} />)).toEqual([0, 0]);
  expect(inset(<ListDividerReimagine offset={16} offsetRight={8} />)).toEqual([16, 8]);
});

it('renders nothing without a value', () => {
  renderIn(<ItemValue text="" />);
  expect(screen.toJSON()).toBeNull();
});

it.each([
  ['hELLO wORLD', 'Hello World'],
  ['MY  GOALS ', 'My  Goals '],
  ['', ''],
  [undefined, ''],
])('capitalizes %p', (text, expected) => {
  expect(capitalizeFirstLetterOfString(text)).toBe(expected);
});

it('formats the heading of a group for each look', () => {
  const headings = (
    <>
      <ListSectionTitle text="MY GOALS" />
      <ListSectionTitle text="This week" uppercase />
    </>
  );
  renderIn(headings);
  expect(styleOf('MY GOALS')).toMatchObject({ fontSize: 13, fontFamily: 'BrandonText-Bold' });
  renderIn(headings, { look: 'redesigned' });
  expect(styleOf('My Goals')).toMatchObject({ fontSize: 20, color: colors.black });
  expect(styleOf('THIS WEEK')).toMatchObject({ fontSize: 20, color: colorTable.colors.dark });
});

/*
 * Renders the header inside a safe area with fixed insets and checks what comes out of it: the
 * height and colours of the bar, the place of the title, and the state of the items. `show` builds
 * that tree, and small helpers read styles from it. Tests often render more than once, so the
 * helpers are functions that query anew at every call.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Image, StatusBar, StyleSheet, Text, View } from 'react-native';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import type { ReactTestInstance } from 'react-test-renderer';
import { icons } from '@/common/theme/icons';
import { system } from '@/platform/system/system';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { getAppBarHeight } from '@/ui/navbar/appBarLayout';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header, type HeaderProps } from '@/ui/navbar/Header';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NavbarIcon } from '@/ui/navbar/NavbarIcon';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { NavbarText } from '@/ui/navbar/NavbarText';

const { NAV_BAR } = TEST_ID;
type Options = Parameters<typeof renderIn>[1];

/**
 * With initial metrics the provider renders its children at once, without waiting for a native
 * measurement. The top inset of 44 is the one that the expected heights below contain.
 */
const metrics = { frame: { x: 0, y: 0, width: 375, height: 812 }, insets: { top: 44, left: 0, right: 0, bottom: 34 } };
const inApp = (element: ReactElement) => <SafeAreaProvider initialMetrics={metrics}>{element}</SafeAreaProvider>;
const show = (props: HeaderProps, options?: Options) => renderIn(inApp(<Header {...props} />), options);

/**
 * Flattening merges nested style arrays, and later entries win, as they do on the screen.
 */
const styleOf = ({ props }: ReactTestInstance) => StyleSheet.flatten(props.style);
const slot = (id: string) => screen.getByTestId(getTestID(id) ?? '');
const bar = () => styleOf(screen.UNSAFE_getByType(SafeAreaView));

// This also puts back the properties of `system` that a test has replaced. Otherwise the next
// tests would run on the wrong device.
afterEach(() => jest.restoreAllMocks());

describe('the bar', () => {
  it('leaves room for the status bar, unless another view does', () => {
    // On phones a safe area view adds the window's own inset to each edge that isn't off, whatever the screen sets.
    const room = () => [bar().height, bar().paddingTop, screen.UNSAFE_getByType(SafeAreaView).props.edges.top];
    show({ headerTitle: 'Leg day' });
    // The bar's 44 plus the inset of 44 gives a height of 88. The padding holds the inset, so the
    // view's own top edge must be off, or the space would be added twice.
    expect(room()).toEqual([44 + 44, 44, 'off']);
    show({ headerEdges: { top: 'off' } });
    // With the edge off, the header counts no inset: the height is 44 + 0 and the padding 0.
    expect(room()).toEqual([44, 0, 'off']);
  });

  it.each([
    ['an iPhone', { isIOS: true, isTablet: false }, 32],
    ['an iPad', { isIOS: true, isTablet: true }, 44],
  ])('in landscape has the height of %s', (_name, device, height) => {
    // `getAppBarHeight` reads `system` at each call, so replaced values take effect.
    // `APPBAR_HEIGHT`, which the iPad case returns, was already computed at import and doesn't
    // follow them.
    for (const [key, value] of Object.entries(device)) jest.replaceProperty(system, key as 'isIOS', value);
    expect(getAppBarHeight(true)).toBe(height);
  });

  it('uses the look of a style, but not its layout', () => {
    const headerStyle = { backgroundColor: 'red', flexDirection: 'column', marginTop: 3 } as const;
    show({ headerStyle });
    // The margin passes the filter for layout styles. The red doesn't show, because the theme's
    // background comes last in the list of styles.
    expect(bar()).toMatchObject({ marginTop: 3, backgroundColor: '#0F70D7' });
    expect(bar()).not.toHaveProperty('flexDirection');
    // A transparent header leaves out the theme's background, so the colour of the style remains.
    show({ headerStyle, headerTransparent: true });
    expect(bar().backgroundColor).toBe('red');
  });

  it('has a readable status bar', () => {
    const barStyle = () => screen.UNSAFE_getByType(StatusBar).props.barStyle;
    show({});
    expect(barStyle()).toBe('light-content');
    show({}, { look: 'redesigned' });
    expect(barStyle()).toBe('dark-content');
    // A colour behind the status bar overrules the theme's own bar style. White has more contrast
    // than black on this dark colour, so the text becomes light.
    show({ statusBarColor: '#121921' }, { look: 'redesigned' });
    expect(barStyle()).toBe('light-content');
  });

  it('renders nothing while it is hidden', () => {
    show({ hide: true, headerTitle: 'Leg day' });
    expect(screen.queryByText('Leg day')).toBeNull();
    expect(screen.UNSAFE_queryByType(StatusBar)).toBeNull();
  });
});

describe('the title', () => {
  it('never covers the back arrow, even after the screen was covered by others', () => {
    show({ headerTitle: <Text>Leg day</Text>, headerTitleWide: true });
    // The second layout is what a browser reports for a covered screen. Its height of 0 makes the
    // header ignore it and keep the width of 60.
    for (const layout of [
      { width: 60, height: 44 },
      { width: 0, height: 0 },
    ]) {
      fireEvent(slot(NAV_BAR.LEFT), 'layout', { nativeEvent: { layout } });
    }
    // The title starts at 8 for the side plus the measured 60. If the empty layout had counted, it
    // would start at 8, on top of the arrow.
    expect(screen.UNSAFE_getAllByType(View).some((view) => styleOf(view)?.left === 68)).toBe(true);
  });

  it("is replaced by the business's logo, unless the screen keeps its title", async () => {
    // A logo object in the theme is enough for the header to drop its title. Which picture appears
    // is decided later, in `HeaderLogo`, and here it is the group's.
    const theme = { groupLogoUri: 'file:///logo.png', appBar: { logo: { uri: '' } } };
    show({ headerTitle: 'Leg day' }, { theme });
    expect(screen.queryByText('Leg day')).toBeNull();
    await waitFor(() => expect(screen.UNSAFE_getByType(Image).props.source).toEqual({ uri: theme.groupLogoUri }));
    show({ headerTitle: <Text>Leg day</Text>, headerTitleReplaceable: false }, { theme });
    screen.getByText('Leg day');
  });
});

describe('the items', () => {
  const text = { color: '#000001', disabledColor: '#000002' };
  const theme = { appBar: { button: { text } } };

  it('are disabled together with their header, except the back button and items with a state of their own', () => {
    const pressed = jest.fn();
    const items = (
      <>
        <NavbarItem icon={1} onPress={() => pressed('item')} testID="item" />
        <NavbarItem disableInteraction={false} icon={1} onPress={() => pressed('free')} testID="free" />
        <NavbarIcon color="red" icon={icons.faCheck} onPress={() => pressed('icon')} testID="icon" />
        <NavbarText onPress={() => pressed('text')} text="DONE" />
        <BackButton onPress={() => pressed('back')} />
      </>
    );
    show({ headerRight: items, disabled: true }, { theme });
    for (const id of ['item', 'free', 'icon', NAV_BAR.BACK]) fireEvent.press(slot(id));
    fireEvent.press(screen.getByText('Done'));
    // Even the back button stays silent here, because it stands at the right. The exception
    // belongs to the left side of the header, not to the button, as the second render shows.
    expect(pressed.mock.calls).toEqual([['free']]);
    const tints = screen.UNSAFE_getAllByType(Image).map((image) => styleOf(image).tintColor);
    // The tints come in the order of the tree, so the second is that of the item with its own
    // state. The icon from the icon table has a fill instead of a tint and is checked below.
    expect(tints).toEqual([text.disabledColor, text.color, text.disabledColor]);
    expect(styleOf(screen.getByText('Done')).color).toBe(text.disabledColor);
    expect(slot('icon').findAllByProps({ fill: text.disabledColor })).not.toHaveLength(0);
    show({ headerLeft: <BackButton onPress={() => pressed('left')} />, disabled: true });
    fireEvent.press(slot(NAV_BAR.BACK));
    expect(pressed).toHaveBeenLastCalledWith('left');
  });

  it('leave a press to the component around them if they have no action', () => {
    const open = jest.fn();
    // Without `onPress` the item is a plain view, so the press moves up to the text around it.
    renderIn(
      <Text onPress={open}>
        <NavbarItem icon={1} testID="timer" />
      </Text>,
    );
    fireEvent.press(slot('timer'));
    expect(open).toHaveBeenCalledTimes(1);
  });

  it('move to the edge while there is a more button', () => {
    show({ headerRight: <MoreButton /> });
    expect(styleOf(slot(NAV_BAR.RIGHT)).right).toBe(0);
    // The tree keeps its shape, so the header stays mounted with its state. The edge returns from
    // 0 to 8 only because the button reports that it is gone.
    screen.rerender(inApp(<Header />));
    expect(styleOf(slot(NAV_BAR.RIGHT)).right).toBe(8);
  });
});

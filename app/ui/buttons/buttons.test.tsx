/*
 * Tests the classic, redesigned and filled button families together, mostly by reading the merged
 * style of the drawn button or label. The helpers at the top work on whatever was rendered last,
 * so a test calls `renderIn` before using them. Themes and styles are given clearly different
 * values, which shows in the result which source won. The link tests run on fake timers, because
 * their colours are animated.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { system } from '@/platform/system/system';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { LinkText } from '@/ui/buttons/LinkText';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { PureButton } from '@/ui/buttons/PureButton';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';
import { LinkButton as FamilyLinkButton } from '@/ui/buttons/reimagine/filled/LinkButton';
import { LinkButton as RedesignedLinkButton } from '@/ui/buttons/reimagine/LinkButton';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { FontScalingProvider } from '@/ui/text/FontScalingProvider';

const { lightBlue, lightBlueWithOpacity } = colorTable.colors;
const { BUTTONS } = TEST_ID;

/**
 * A style can be a nested list. Flattening merges it so that later entries win, as they do when
 * drawn.
 */
const flat = ({ props }: ReactTestInstance) => StyleSheet.flatten(props.style);
const styleOf = (text: string) => flat(screen.getByText(text));
/**
 * `getByRole` throws if it finds more than one button, so tests that use this helper render a
 * single one.
 */
const button = () => screen.getByRole('button');

it.each<[string, (onPress: () => void) => ReactElement]>([
  ['StyledButton', (onPress) => <StyledButton disabled onPress={onPress} text="Go" />],
  ['PureButton', (onPress) => <PureButton disabled onPress={onPress} text="Go" />],
  ['LinkButton', (onPress) => <LinkButton disabled onPress={onPress} text="Go" />],
  [
    'FilledButton',
    (onPress) => (
      <FilledButton disabled onPress={onPress}>
        Go
      </FilledButton>
    ),
  ],
])('%s ignores presses while it is disabled', (_name, draw) => {
  const onPress = jest.fn();
  renderIn(draw(onPress));
  // The press is fired on the label and travels up to the button, so the handler would run if
  // `disabled` didn't stop it.
  fireEvent.press(screen.getByText('Go'));
  expect(onPress).not.toHaveBeenCalled();
});

describe('the filled pills', () => {
  // The numbers are the default corner radii: 100 for the classic pill and 30 for the redesigned
  // one.
  it.each([
    [StyledButton, 100],
    [XolStyledButton, 30],
  ])('clip the Android ripple to their corners', (Button, radius) => {
    // Stays in force until `restoreAllMocks` at the end of the test.
    jest.replaceProperty(system, 'isAndroid', true);
    renderIn(<Button text="Go" />);
    // The redesigned pill asks for a borderless ripple, which Android draws beyond the view's own
    // bounds. A parent with the same radius and hidden overflow has to cut it off, and that parent
    // is the outermost view.
    expect(flat(screen.UNSAFE_getAllByType(View)[0])).toMatchObject({ borderRadius: radius, overflow: 'hidden' });
    // A radius from `buttonStyle` has to reach the clipping view too. Otherwise the ripple would
    // follow corners of 100 or 30 on a button with corners of 8.
    screen.rerender(<Button buttonStyle={{ borderRadius: 8 }} text="Go" />);
    expect(flat(screen.UNSAFE_getAllByType(View)[0])).toMatchObject({ borderRadius: 8 });
    jest.restoreAllMocks();
  });

  it("can't replace the colours of a primary button", () => {
    // None of these colours is red, so a red result would mean that the caller's style had won
    // over the theme.
    const primary = { backgroundColor: '#111111', border: { width: 2, color: '#222222' }, text: { color: '#333333' } };
    renderIn(<PrimaryButton buttonStyle={{ backgroundColor: 'red' }} text="Go" textStyle={{ color: 'red' }} />, {
      theme: { buttons: { primary } },
    });
    expect(flat(button())).toMatchObject({ backgroundColor: '#111111', borderWidth: 2, borderColor: '#222222' });
    expect(styleOf('Go')).toMatchObject({ color: '#333333' });
  });

  it("can't change the font size of the redesigned label", () => {
    // The red colour proves that `textStyle` reaches the label, so the 15 instead of 18 is not
    // just a style that got lost.
    renderIn(<XolStyledButton text="Go" textStyle={{ fontSize: 18, color: 'red' }} />);
    expect(styleOf('Go')).toMatchObject({ fontSize: 15, color: 'red' });
  });

  it('lets the redesigned one grow if its label follows a large font size of the device', () => {
    // The simulated device has a font size of 200 %.
    const pill = <XolStyledButton text="Start Workout" />;
    renderIn(pill);
    expect(flat(button())).toMatchObject({ height: 48 });
    // Inside the provider `useLargeText` is true, and the `growing` style turns the fixed height
    // of 48 into a minimum of 48.
    renderIn(<FontScalingProvider>{pill}</FontScalingProvider>);
    expect(flat(button())).toMatchObject({ height: 'auto', minHeight: 48 });
  });
});

describe('links', () => {
  // The colours differ only in their blue part: 10 at rest, 11 while pressed and 12 while
  // disabled. One number therefore tells which state was drawn.
  const theme = {
    buttons: { link: { text: { color: '#00000a', pressedColor: '#00000b', disabledColor: '#00000c' } } },
  };
  // Animated colours come out as `rgba` text, so `rgba(11)` here is the theme's `#00000b`.
  const rgba = (last: number) => `rgba(0, 0, ${last}, 1)`;
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  it('change to the pressed colour at once and fade back', () => {
    // `linkColors` wins over both the theme's colour and the green of `textStyle`, so the link
    // rests at red.
    renderIn(<LinkButton linkColors={{ textColor: '#ff0000' }} text="More" textStyle={{ color: 'green' }} />, {
      theme,
    });
    expect(styleOf('More').color).toBe('rgba(255, 0, 0, 1)');
    const touch = { persist() {}, nativeEvent: {}, dispatchConfig: { registrationName: 'onResponderGrant' } };
    fireEvent(button(), 'responderGrant', touch);
    act(() => jest.advanceTimersByTime(130));
    expect(styleOf('More').color).toBe(rgba(11));
    // Terminating ends the touch without a press, and that has to start the fade as well.
    fireEvent(button(), 'responderTerminate', touch);
    // 500 ms is more than the fade needs, so the resting colour must be back exactly.
    act(() => jest.advanceTimersByTime(500));
    expect(styleOf('More').color).toBe('rgba(255, 0, 0, 1)');
  });

  it('change their colour as texts too, unless their style sets a colour', () => {
    const onPress = jest.fn();
    renderIn(
      <>
        <LinkText onPress={onPress} text="More" />
        <LinkText style={{ color: 'green' }} text="Less" />
      </>,
      { theme },
    );
    // Both texts are touched, but only the one without its own colour may change. The other keeps
    // the plain value `green`, not an animated `rgba` text.
    for (const text of ['More', 'Less']) fireEvent(screen.getByText(text), 'responderGrant', {});
    act(() => jest.advanceTimersByTime(20));
    expect(styleOf('More').color).toBe(rgba(11));
    expect(styleOf('Less').color).toBe('green');
    fireEvent.press(screen.getByText('More'));
    expect(onPress).toHaveBeenCalledTimes(1);
  });

  it.each([
    ['is missing', null],
    ['is no colour', 'nonsense'],
  ])("use the default colour when the theme's colour %s", (_name, color) => {
    // The cast lets the test pass a null or an invalid text where the theme's type may not allow
    // it.
    const text = { color, pressedColor: color, disabledColor: color } as object;
    renderIn(
      <>
        <LinkButton text="On" />
        <LinkButton disabled text="Off" />
        <LinkText text="Text" />
      </>,
      { theme: { buttons: { link: { text } } } },
    );
    // This is #0F70D7 in decimal numbers: 0F is 15, 70 is 112 and D7 is 215.
    expect(styleOf('On').color).toBe('rgba(15, 112, 215, 1)');
    expect(styleOf('Text').color).toBe(styleOf('On').color);
    // The pattern leaves the end of the opacity open, because an opacity stored in 8 bits is
    // rarely a round number. For example, 77 of 255 is about 0.302.
    expect(styleOf('Off').color).toMatch(/^rgba\(15, 112, 215, 0\.3/);
  });

  it('can show an icon without a text, or after the text', () => {
    renderIn(<LinkButton icon={buttonIcons.more} testID={BUTTONS.REMOVE_BUTTON} />);
    // `/^/` matches any text, even an empty one, so an empty label would fail this check.
    expect(screen.queryByText(/^/)).toBeNull();
    expect(button().props.testID).toBe(getTestID(BUTTONS.REMOVE_BUTTON));
    renderIn(<RedesignedLinkButton icon={buttonIcons.more} iconPosition="right" text="More" />);
    expect(flat(button())).toMatchObject({ flexDirection: 'row-reverse' });
  });
});

describe('the filled buttons', () => {
  it("choose the label's font by size, unless their style sets another font", () => {
    renderIn(
      <>
        <FilledButton size="ExtraLarge">Large</FilledButton>
        <FilledButton size="Small">Small</FilledButton>
        <FilledButton buttonStyle={{ typographyVariant: 'h1' }}>Huge</FilledButton>
      </>,
    );
    // `ExtraLarge` selects the variant `h5` with 17 and `Small` selects `h6` with 15. The `h1`
    // from `buttonStyle` replaces that choice and gives 34.
    expect(['Large', 'Small', 'Huge'].map((text) => styleOf(text).fontSize)).toEqual([17, 15, 34]);
  });

  it("fade while disabled, and use the default colour if the theme's colour is invalid", () => {
    renderIn(
      <FilledButton disabled trailingIcon={icons.faCheck}>
        Go
      </FilledButton>,
      { theme: { buttons: { general: { backgroundColor: 'nonsense' } } } },
    );
    // The invalid colour is replaced by `lightBlue`, which is then faded to 0.6. As the last byte
    // of a hex colour that is 0.6 × 255 = 153, or 99.
    expect(flat(button()).backgroundColor).toBe(`${lightBlue.toLowerCase()}99`);
    expect(styleOf('Go').color).toBe(`${colors.white.toLowerCase()}99`);
  });

  it('include a link that is always small, and faded while disabled', () => {
    // This colour already contains an opacity, and it has to reach the label unchanged.
    const disabledColor = lightBlueWithOpacity;
    renderIn(
      <FamilyLinkButton disabled size="ExtraLarge">
        More
      </FamilyLinkButton>,
      { theme: { buttons: { link: { text: { disabledColor } } } } },
    );
    // The link is asked to be `ExtraLarge` but draws as `Small`. The zeros come from the link
    // style, which overrides the small size's width of 80 and padding of 16.
    expect(flat(button())).toMatchObject({ minWidth: 0, paddingHorizontal: 0 });
    // Only the `ExtraLarge` size sets a minimum height, so its absence shows that the requested
    // size was ignored.
    expect(flat(button())).not.toHaveProperty('minHeight');
    expect(button().props.testID).toBe(getTestID(BUTTONS.LINK_BUTTON, 'More'));
    expect(styleOf('More').color).toBe(disabledColor);
  });
});

/*
 * Renders the banners and their buttons and checks icon colours, text styles, test ids and
 * presence. The theme, look or store slices that a case needs are passed to `renderIn`, and the
 * assertions go through `screen`, which follows the latest render. A test that needs a second
 * setup unmounts the first tree and calls `renderIn` again.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Banner } from '@/ui/banners/Banner';
import { NoInternetConnection } from '@/ui/banners/noInternet/NoInternetConnection';
import { XolBannerButton } from '@/ui/banners/reimagine/XolBannerButton';
import { XolWarningBanner } from '@/ui/banners/reimagine/XolWarningBanner';
import { BannerButton } from '@/ui/banners/warning/BannerButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';

test("a banner's colour comes from its prop, else from the theme, else from the default colours", () => {
  // A function, so that the tint is read again after each render. The query throws unless exactly
  // one image is mounted.
  const iconColor = () => screen.UNSAFE_getByType(Image).props.tintColor;
  const theme = { buttons: { link: { text: { color: '#123456' } } } };
  const { unmount } = renderIn(<Banner color="red" leftIcon={1} text="Expired" />, { theme });
  expect(iconColor()).toBe('red');
  expect(screen.getByText('Expired')).not.toHaveStyle({ color: 'red' });
  // `rerender` replaces the element but keeps the theme given above, so #123456 can be expected
  // next.
  screen.rerender(<Banner color="" leftIcon={1} />);
  expect(iconColor()).toBe('#123456');
  unmount();
  renderIn(<Banner leftIcon={1} />, { theme: { buttons: { link: { text: { color: '' } } } } });
  expect(iconColor()).toBe(colorTable.colors.lightBlue);
});

test.each([
  ['BannerButton', BannerButton],
  ['XolBannerButton', XolBannerButton],
])('%s can be found by its title or by its test id', (_name, Button) => {
  const pay = jest.fn();
  renderIn(<Button onPress={pay} title="Pay now" />);
  // The id is built from the title, with the space in "Pay now" turned into an underscore.
  fireEvent.press(screen.getByTestId(`test:id/${TEST_ID.BUTTONS.BANNER_BUTTON}-Pay_now`));
  expect(pay).toHaveBeenCalledTimes(1);
  screen.rerender(<Button testID="pay" title="Pay now" />);
  // This query throws if nothing matches, so it needs no `expect`.
  screen.getByTestId('test:id/pay');
});

test('the redesigned warning banner ignores the text style', () => {
  const warning = <XolWarningBanner text="Overdue" textStyle={{ fontSize: 30 }} />;
  const { unmount } = renderIn(warning);
  expect(screen.getByText('Overdue')).toHaveStyle({ fontSize: 30 });
  unmount();
  renderIn(warning, { look: 'redesigned' });
  // The 15 comes from `Sp`, as the banner's own redesigned style sets only a colour.
  expect(screen.getByText('Overdue')).toHaveStyle({ fontSize: 15 });
});

test.each([
  ['before the first report', {}, false],
  ['online', { connectivityInfo: true }, false],
  ['offline', { connectivityInfo: false }, true],
])('the offline banner appears only if the device is known to be offline: %s', (_name, connectivityState, isShown) => {
  renderIn(<NoInternetConnection />, { slices: { connectivityState } });
  expect(!!screen.queryByText('No internet connection')).toBe(isShown);
});

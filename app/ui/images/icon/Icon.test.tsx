/*
 * Checks the size, the view box and the colours that `Icon` passes to the SVG components.
 */
import { screen } from '@testing-library/react-native';
import Svg, { Path } from 'react-native-svg';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { renderIn } from '@/ui/kit/testing/renderIn';

/**
 * Width and height differ, so a mix-up of the two would show. Only the first layer has a colour of
 * its own.
 */
const bar = { width: 100, height: 50, path: [{ d: 'M0 0h100', color: 'red' }, { d: 'M0 50h100' }] };

it("draws an icon at its size, in the theme's colour if it has none of its own", () => {
  renderIn(<Icon icon={bar} />, { theme: { icons: { general: { color: 'blue' } } } });
  expect(screen.UNSAFE_getByType(Svg).props).toMatchObject({ width: 20, height: 20, viewBox: '0 0 100 50' });
  expect(screen.UNSAFE_getAllByType(Path).map(({ props }) => props.fill)).toEqual(['red', 'blue']);
});

it('draws a smaller icon in the middle of its box', () => {
  renderIn(<Icon icon={bar} iconSize={IconSize.Large} transform="shrink-8" />);
  // Eight sixteenths less doubles the view box to 200 by 100. Half of the added space lies before
  // the icon: -50 and -25.
  expect(screen.UNSAFE_getByType(Svg).props).toMatchObject({ width: 32, viewBox: '-50 -25 200 100' });
});

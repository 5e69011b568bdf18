/*
 * Draws an icon definition as an SVG with one path per layer. The size sets the square box on
 * screen, while the view box sets how much of it the drawing fills. A layer's own colour comes
 * first, then the `color` prop, then the theme.
 */
import Svg, { Path, type SvgProps } from 'react-native-svg';
import { useTheme } from '@/common/theme/theme';
import type { IconDefinition, IconLayer } from '@/common/theme/types';
import { getTestID } from '@/ui/kit/testID/testID';
import { getIconColor } from '@/ui/navbar/themeColorGetters';

export const IconSize = {
  ExtraSmall: 'extraSmall',
  Small: 'small',
  Medium: 'medium',
  Large: 'large',
  ExtraLarge: 'extraLarge',
} as const;
export type IconSize = (typeof IconSize)[keyof typeof IconSize];

const points: Record<IconSize, number> = { extraSmall: 16, small: 20, medium: 24, large: 32, extraLarge: 64 };

type Props = Omit<SvgProps, 'transform'> & {
  icon: IconDefinition;
  iconSize?: IconSize;
  /** In points, for sizes between the named ones. */
  size?: number;
  color?: string;
  /** "shrink-6" makes the icon six sixteenths smaller inside its box. */
  transform?: `shrink-${number}`;
};

export const Icon = ({ icon, iconSize = IconSize.Small, size = points[iconSize], transform, ...rest }: Props) => {
  const themeColor = getIconColor(useTheme());
  const { width, height, path } = icon;
  const color = rest.color ?? themeColor;
  // "shrink-6" gives 16 / 10 = 1.6. Without a transform the result is 1. The number must be below
  // 16.
  const zoom = 16 / (16 - Number(transform?.slice('shrink-'.length) ?? 0));
  // A larger view box makes the drawing smaller. At 1.6, a 100 by 50 icon gets "-30 -15 160 80",
  // and the negative start keeps it in the middle.
  const box = [(width * (1 - zoom)) / 2, (height * (1 - zoom)) / 2, width * zoom, height * zoom];
  const layers: readonly IconLayer[] = typeof path === 'string' ? [{ d: path }] : path;
  // Width and height come after `rest`, so only `size` and `iconSize` set them.
  return (
    <Svg {...rest} width={size} height={size} viewBox={box.join(' ')} testID={getTestID(rest.testID)}>
      {layers.map((layer) => (
        <Path key={layer.d} d={layer.d} fill={layer.color ?? color} fillOpacity={layer.opacity} />
      ))}
    </Svg>
  );
};

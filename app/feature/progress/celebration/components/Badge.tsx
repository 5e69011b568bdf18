/*
 * Draws the picture that belongs to a summary type, with an optional number and an optional
 * activity icon on top. Positions on the picture are fractions of `circleSize`, so the parts keep
 * their places when the window's height changes. The font size is the smallest of three limits,
 * worked out before rendering. `AnimatedBox` then scales the whole group according to `visible`.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { useSummarySizes } from '@/feature/progress/celebration/components/useSummarySizes';
import { badgeImages } from '@/feature/progress/celebration/images';
import { SUMMARY_TYPES, type SummaryType } from '@/feature/progress/celebration/types';
import { AnimatedBox, scale } from '@/ui/dialogs/AnimatedBox';
import { useGetAdaptiveStyles } from '@/ui/screen/screenSize';
import { NumericLabel } from '@/ui/text/NumericLabel';

type Props = {
  visible: boolean;
  summaryType: SummaryType;
  /** The number on the badge. */
  number?: number;
  /** The picture of the activity. */
  icon?: number;
};

/** The width of a digit, relative to its height. */
const WIDTH = 0.62;

/** The badge that fills the circle after its animation. */
export const Badge = ({ visible, summaryType, number, icon }: Props) => {
  const { circleSize, iconSize } = useSummarySizes();
  const themeColor = useTheme().accomplishment.badge.text?.color;
  // Numbers from 1000 up ask for the smaller style. A missing number or 0 counts as `large`, which
  // has no effect because no label is rendered for either.
  const { fontSize } = useGetAdaptiveStyles(styles, number && number > 999 ? 'small' : 'large');
  // On this picture the number starts at 0.21 of the circle's height instead of 0.12.
  const isInMiddle = summaryType === SUMMARY_TYPES.PersonalBest;
  // On a low screen the number would be larger than the badge. So limit its size.
  const fitting = (0.62 * circleSize) / (WIDTH * String(number).length);
  // With a `circleSize` of 320, the number 1500 has four digits, so `fitting` is 198.4 / 2.48 = 80
  // and wins over a font size of 90. The factor 0.38 keeps the line height, 1.1 times the size, at
  // 0.418 of the circle, just inside the box of 0.42.
  const size = Math.min(fontSize, fitting, 0.38 * circleSize);
  const { badge } = strings.summary;
  return (
    <AnimatedBox duration={300} style={StyleSheet.absoluteFill} styleBuilder={scale} visible={visible}>
      <View
        accessibilityLabel={number ? `${badge}, ${number}` : badge}
        accessible
        role="img"
        style={StyleSheet.absoluteFill}
      >
        <Image
          resizeMode="contain"
          source={badgeImages[summaryType]}
          style={{ width: circleSize, height: circleSize }}
        />
        {!!number && (
          <View style={[styles.number, { top: (isInMiddle ? 0.21 : 0.12) * circleSize, height: 0.42 * circleSize }]}>
            <NumericLabel
              allowFontScaling={false}
              numberOfLines={1}
              style={{
                fontSize: size,
                lineHeight: size * 1.1,
                fontWeight: 'bold',
                color: themeColor ?? colorTable.summary.numbers,
              }}
            >
              {number}
            </NumericLabel>
          </View>
        )}
        {icon && (
          <Image
            resizeMode="contain"
            source={icon}
            style={[styles.icon, { top: 0.54 * circleSize, width: iconSize, height: iconSize }]}
          />
        )}
      </View>
    </AnimatedBox>
  );
};

const styles = StyleSheet.create({
  number: { position: 'absolute', left: 0, right: 0, alignItems: 'center', justifyContent: 'center' },
  small: { fontSize: 90 },
  smallLG: { fontSize: 140 },
  smallXL: { fontSize: 110 },
  large: { fontSize: 120 },
  largeLG: { fontSize: 160 },
  largeXL: { fontSize: 140 },
  icon: { position: 'absolute', alignSelf: 'center', tintColor: colorTable.colors.green4 },
});

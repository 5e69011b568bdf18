import { type ReactNode, type Ref, useContext, useMemo } from 'react';
import { Animated, type GestureResponderHandlers, StyleSheet, Text, type TextProps } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { FontWeightTypes, getFontStyleByFont, useMulishFont } from '@/common/theme/fonts';
import { getTypografyVariant, type TypographyVariant } from '@/common/theme/typography';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { DarkGround } from '@/ui/text/DarkGround';
import { useAllowFontScale } from '@/ui/text/FontScalingProvider';
import { linkProps } from '@/ui/text/linkProps';

export type LabelProps = TextProps &
  GestureResponderHandlers & {
    /** A text style of the redesigned look, in the font of the current look. It has priority over `style`. */
    variant?: TypographyVariant;
    /** The weight if `style` has none, or one that the font doesn't have. */
    fontWeight?: FontWeightTypes;
    ref?: Ref<Text>;
  };

const isText = (child: ReactNode) => typeof child === 'string' || typeof child === 'number';
/** Returns the text of a label, or `undefined` if the label contains other components. */
export const textOf = (children: ReactNode) => ([children].flat().every(isText) ? String(children) : undefined);

/** The base of all texts in the app. Each font weight has its own font file, so the platform's `fontWeight` isn't used. */
function Label({ children, style, variant, fontWeight, allowFontScaling, testID, ...rest }: LabelProps) {
  // All texts of a screen have the same font family.
  const family = useMulishFont() ? 'mulish' : 'brandon';
  const isOnDark = useContext(DarkGround);
  const labelStyle = useMemo(() => {
    const { fontWeight: weight, fontStyle, ...merged } = StyleSheet.flatten([style, getTypografyVariant(variant)]);
    const cut = weight ?? (fontStyle === 'italic' ? fontStyle : undefined);
    return [isOnDark && styles.onDark, merged, getFontStyleByFont(family)(cut, fontWeight)];
  }, [family, fontWeight, isOnDark, style, variant]);
  return (
    <Text
      {...useAllowFontScale(allowFontScaling)}
      {...(rest.onPress && linkProps(rest.onPress))}
      {...rest}
      style={labelStyle}
      testID={getTestID(testID) ?? getTestID(TEST_ID.LABEL.TEXT, textOf(children))}
    >
      {children}
    </Text>
  );
}
Label.FontWeight = FontWeightTypes;
export default Label;

const styles = StyleSheet.create({ onDark: { color: colorTable.colors.white } });

/** A `Label` that also accepts animated styles. */
export const AnimatedLabel = Animated.createAnimatedComponent(Label);

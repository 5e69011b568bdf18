import { StyleSheet, Text } from 'react-native';
import { FONT_FAMILIES, useMulishFont } from '@/common/theme/fonts';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import Label, { type LabelProps, textOf } from '@/ui/text/AnimatedLabel';
import { useAllowFontScale } from '@/ui/text/FontScalingProvider';

const faces: (string | undefined)[] = Object.values(FONT_FAMILIES.numeric);

/** A number in the narrow font for numbers. In the redesigned look numbers have the same font as other texts. */
export const NumericLabel = (props: LabelProps) => {
  const isRedesigned = useMulishFont();
  const scaling = useAllowFontScale(props.allowFontScaling);
  if (isRedesigned) return <Label {...props} />;
  const { style, variant, fontWeight, testID, ...rest } = props;
  const { fontFamily, fontWeight: weight, ...merged } = StyleSheet.flatten(style) ?? {};
  const face = faces.includes(fontFamily) ? fontFamily : FONT_FAMILIES.numeric.bold;
  return (
    <Text
      {...rest}
      {...scaling}
      style={[merged, { fontFamily: face }]}
      testID={getTestID(testID) ?? getTestID(TEST_ID.LABEL.TEXT, textOf(rest.children))}
    />
  );
};

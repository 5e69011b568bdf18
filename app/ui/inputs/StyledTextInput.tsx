import { useContext, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getFontStyleByFont, useMulishFont } from '@/common/theme/fonts';
import { system } from '@/platform/system/system';
import { BaseInput, type BaseInputProps } from '@/ui/inputs/BaseInput';
import { WholeNumberInput } from '@/ui/inputs/WholeNumberInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { DarkGround } from '@/ui/text/DarkGround';
import { useAllowFontScale } from '@/ui/text/FontScalingProvider';

type Props = BaseInputProps & {
  /** Uses the font of the redesigned look also in the classic look. */
  mulish?: boolean;
  /** Rounds the number when the field loses the focus. */
  wholeNumber?: boolean;
};

/** The base of every text field in the app. */
export const StyledTextInput = ({ style, testID, mulish, wholeNumber, allowFontScaling, ...rest }: Props) => {
  const family = useMulishFont() || mulish ? 'mulish' : 'brandon';
  const isOnDark = useContext(DarkGround);
  const { keyboardType, ref } = rest;
  const Field = wholeNumber ? WholeNumberInput : BaseInput;
  const { fontWeight, ...look } = StyleSheet.flatten(style) ?? {};

  // Passes the new keyboard type directly to the native field. Otherwise Android wouldn't change a keyboard that is already
  // open.
  useEffect(() => {
    if (system.isAndroid && keyboardType && ref && typeof ref === 'object') {
      ref.current?.setNativeProps?.({ keyboardType });
    }
  });

  return (
    <Field
      // Turns autocorrection off for single-line fields on iOS. They contain names, codes, addresses or searches, and iOS
      // would change these when the field loses the focus. Android only suggests corrections, so it stays on there.
      autoCorrect={rest.multiline || system.isAndroid ? undefined : false}
      placeholderTextColor={isOnDark ? gray7 : placeholderTextColor}
      {...useAllowFontScale(allowFontScaling)}
      {...rest}
      style={[isOnDark ? styles.onDark : styles.onLight, look, getFontStyleByFont(family)(fontWeight)]}
      testID={getTestID(testID) ?? getTestID(TEST_ID.LABEL.INPUT)}
    />
  );
};

const { black, gray7, placeholderTextColor, white } = colorTable.colors;
const styles = StyleSheet.create({
  onDark: { color: white },
  // Without this, Android uses white text on a phone in dark mode.
  onLight: { color: black },
});

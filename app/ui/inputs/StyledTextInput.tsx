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
  /** Takes the redesigned family also in the classic look. */
  mulish?: boolean;
  /** Rounds what was typed when it is left. */
  wholeNumber?: boolean;
};

/** Every text field of the app. */
export const StyledTextInput = ({ style, testID, mulish, wholeNumber, allowFontScaling, ...rest }: Props) => {
  const family = useMulishFont() || mulish ? 'mulish' : 'brandon';
  const isOnDark = useContext(DarkGround);
  const { keyboardType, ref } = rest;
  const Field = wholeNumber ? WholeNumberInput : BaseInput;
  const { fontWeight, ...look } = StyleSheet.flatten(style) ?? {};

  // Android keeps the keyboard that is open until the field itself is told.
  useEffect(() => {
    if (system.isAndroid && keyboardType && ref && typeof ref === 'object') {
      ref.current?.setNativeProps?.({ keyboardType });
    }
  });

  return (
    <Field
      // What stands on one line is a name, a code, an address or a search. As it is left an iPhone would make a word of it.
      // Android doesn't, and would take its suggestions away.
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
  // Of a phone that is set to dark colours Android would take a white one.
  onLight: { color: black },
});

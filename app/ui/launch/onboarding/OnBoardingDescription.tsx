/*
 * Draws the explanatory text of an onboarding page through `StyledText`, in grey unless the caller
 * passes a colour.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { StyledText } from '@/ui/text/StyledText';

type Props = { text?: string; textColor?: string };

/**
 * The default colour applies only to `undefined`; an empty string is passed on as it is.
 */
export const OnBoardingDescription = ({ text, textColor = colorTable.colors.gray4 }: Props) => (
  <StyledText text={text} textStyles={[styles.text, { color: textColor }]} textWrapper={styles.box} />
);

const styles = StyleSheet.create({
  text: { fontSize: 16, lineHeight: 23 },
  box: { maxWidth: 346, paddingTop: 16 },
});

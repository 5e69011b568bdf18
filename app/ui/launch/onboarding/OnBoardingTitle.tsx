/*
 * Draws the heading of an onboarding page through `StyledText`, with a default colour that the
 * caller can replace.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { StyledText } from '@/ui/text/StyledText';

/**
 * This is also the `maxWidth` of the box below, so a change here moves the point where titles
 * wrap.
 */
export const LOGIN_SEQUENCE_TITLE_WIDTH = 300;

type Props = { text?: string; textColor?: string };

export const OnBoardingTitle = ({ text, textColor = colorTable.colors.onBoardingTitle }: Props) => (
  <StyledText text={text} textStyles={[styles.text, { color: textColor }]} textWrapper={styles.box} />
);

const styles = StyleSheet.create({
  text: { fontSize: 26, lineHeight: 32, fontWeight: '900' },
  box: { maxWidth: LOGIN_SEQUENCE_TITLE_WIDTH },
});

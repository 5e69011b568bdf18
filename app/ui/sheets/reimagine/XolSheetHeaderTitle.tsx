/*
 * Renders the title of a Xol sheet header on one line, black or, in dark mode, white.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { useTitleID } from '@/ui/screen/Cover';
import { useIsDark } from '@/ui/sheets/base/useIsDark';
import XolAnimatedLabel from '@/ui/text/XolAnimatedLabel';

const { black, white } = colorTable.colors;

/**
 * The ID from `useTitleID` lets controls refer to this title as their label, as `Wheel` does when
 * it has no name.
 */
export const XolSheetHeaderTitle = ({ children }: { children: ReactNode }) => (
  <XolAnimatedLabel
    accessibilityRole="header"
    nativeID={useTitleID()}
    numberOfLines={1}
    style={[styles.title, { color: useIsDark() ? white : black }]}
    testID={TEST_ID.SHEET_HEADER.TITLE}
  >
    {children}
  </XolAnimatedLabel>
);

/**
 * The limited width leaves room beside the title.
 */
const styles = StyleSheet.create({
  title: {
    maxWidth: '55%',
    marginTop: 28,
    marginBottom: 16,
    fontSize: 20,
    lineHeight: 21,
    fontWeight: 'bold',
  },
});

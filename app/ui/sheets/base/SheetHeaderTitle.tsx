import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { useTitleID } from '@/ui/screen/Cover';
import { useIsDark } from '@/ui/sheets/base/useIsDark';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { gray3, gray7 } = colorTable.colors;

export const SheetHeaderTitle = ({ children }: { children: ReactNode }) => (
  <AnimatedLabel
    accessibilityRole="header"
    nativeID={useTitleID()}
    numberOfLines={1}
    style={[styles.title, { color: useIsDark() ? gray7 : gray3 }]}
    testID={TEST_ID.SHEET_HEADER.TITLE}
  >
    {children}
  </AnimatedLabel>
);

const styles = StyleSheet.create({
  // Leaves room for the buttons, which are drawn over the header.
  title: { maxWidth: '55%', marginTop: 'auto', marginBottom: 12, fontSize: 15 },
});

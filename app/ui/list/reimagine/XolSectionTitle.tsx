/*
 * Renders a dashboard heading as an animated label with a fixed style and a default test id.
 * `sectionHeading` is spread first, so the style and test id set here win over any that it holds.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { sectionHeading } from '@/ui/text/sectionHeading';
import { XolAnimatedLabel } from '@/ui/text/XolAnimatedLabel';

/** The title of a card on a dashboard. */
export const XolSectionTitle = ({ children, testID }: { children?: ReactNode; testID?: string }) => (
  <XolAnimatedLabel {...sectionHeading} style={styles.title} testID={getTestID(testID ?? TEST_ID.SECTION_TITLE)}>
    {children}
  </XolAnimatedLabel>
);

const styles = StyleSheet.create({
  title: { marginVertical: 16, fontSize: 17, lineHeight: 22, fontWeight: 'bold', color: colorTable.colors.black },
});

import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { sectionHeading } from '@/ui/text/sectionHeading';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';
import { withoutCapitals } from '@/ui/text/withoutCapitals';

type Props = { children: ReactNode; testID?: string };

/** The title above a section of a screen. */
export const SectionTitle = ({ children, testID }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { h4 } = useTypographyVariants();
  return (
    <AnimatedLabel
      {...sectionHeading}
      variant={h4}
      style={allowTotalRedesign ? styles.title : styles.classic}
      testID={getTestID(testID) ?? TEST_ID.SECTION_TITLE}
    >
      {withoutCapitals(children)}
    </AnimatedLabel>
  );
};

/** Like `SectionTitle`, but always with the default font size, and without changing a title in capital letters. */
export const PureSectionTitle = ({ children, testID }: Props) => (
  <AnimatedLabel {...sectionHeading} style={styles.title} testID={getTestID(testID) ?? TEST_ID.SECTION_TITLE}>
    {children}
  </AnimatedLabel>
);

const title = { color: colorTable.colors.black, marginVertical: 16 };
const styles = StyleSheet.create({ title, classic: { ...title, fontSize: 17, lineHeight: 22, fontWeight: 'bold' } });

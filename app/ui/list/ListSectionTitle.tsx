import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { ListSize, sectionHeights } from '@/ui/list/ListSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { sectionHeading } from '@/ui/text/sectionHeading';
import { H4 } from '@/ui/text/Typography';

type Props = {
  text?: string;
  uppercase?: boolean;
  size?: ListSize;
  /** Shown directly after the heading. */
  children?: ReactNode;
};

/** The bold heading of a group of rows. */
export const ListSectionTitle = ({ text = '', uppercase, size = ListSize.Dynamic, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const heading = allowTotalRedesign ? capitalizeFirstLetterOfString(text) : text;
  const Heading = allowTotalRedesign ? H4 : AnimatedLabel;
  return (
    <View style={[styles.row, sectionHeights[size]]}>
      <Heading
        {...sectionHeading}
        style={[
          styles.heading,
          allowTotalRedesign && !uppercase && styles.redesigned,
          !allowTotalRedesign && styles.classic,
        ]}
      >
        {uppercase ? heading.toUpperCase() : heading}
      </Heading>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  heading: { flexShrink: 1, fontSize: 13, fontWeight: '700', color: colorTable.colors.dark },
  classic: { textTransform: 'uppercase' },
  redesigned: { color: colors.black },
});

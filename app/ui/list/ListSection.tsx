import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSize } from '@/ui/list/ListSize';
import { SectionHead, type SectionHeadProps } from '@/ui/list/SectionHead';
import AnimatedLabel, { type LabelProps } from '@/ui/text/AnimatedLabel';
import { Cp, H6 } from '@/ui/text/Typography';

export const listSectionSize = ListSize;

const ClassicTitle = ({ style, ...rest }: LabelProps) => <AnimatedLabel {...rest} style={[styles.title, style]} />;
const ClassicNote = ({ style, ...rest }: LabelProps) => <AnimatedLabel {...rest} style={[styles.note, style]} />;

/** The heading of a group of rows. In the classic look it is a grey band, which separates groups even without a title. */
export const ListSection = (props: SectionHeadProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <SectionHead
      bottomSeparator
      topSeparator
      {...props}
      blockStyle={!allowTotalRedesign && styles.band}
      Divider={ListDivider}
      Note={allowTotalRedesign ? Cp : ClassicNote}
      Title={allowTotalRedesign ? H6 : ClassicTitle}
    />
  );
};
ListSection.Size = listSectionSize;

const styles = StyleSheet.create({
  band: { backgroundColor: colorTable.colors.settingsBackground },
  title: { fontSize: 13, lineHeight: 18, fontWeight: 'bold', textTransform: 'uppercase' },
  note: { fontSize: 13, lineHeight: 17 },
});

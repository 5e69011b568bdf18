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

/** The head of a group of rows: in the classic look a grey band, which without a title sets groups apart. */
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

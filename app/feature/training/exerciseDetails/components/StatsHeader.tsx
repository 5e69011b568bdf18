import { StyleSheet } from 'react-native';
import { getFormattedDate } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { StatsRowFrame } from '@/feature/training/exerciseDetails/components/StatsRowFrame';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

type Props = { exerciseTitle: string; exerciseDate: string };

/** The header above the results of a day. */
export const StatsHeader = ({ exerciseTitle, exerciseDate }: Props) => {
  const { sp } = useTypographyVariants();
  return (
    <StatsRowFrame>
      <AnimatedLabel numberOfLines={1} style={styles.title} variant={sp}>
        {exerciseTitle}
      </AnimatedLabel>
      <AnimatedLabel style={styles.date} variant={sp}>
        {getFormattedDate(exerciseDate, 'D MMM YYYY')}
      </AnimatedLabel>
    </StatsRowFrame>
  );
};

const { statsTitle } = colorTable.cardioDetails;

const styles = StyleSheet.create({
  title: { flex: 1, marginRight: 12, fontSize: 14, color: statsTitle },
  date: { fontSize: 14, color: statsTitle },
});

import { StyleSheet } from 'react-native';
import { getAPIFormattedDateTime, getTimeStamp, MomentFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { colorTable } from '@/common/theme/colorTable';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { achievedDate?: string; padded?: boolean };

/** Shows texts like "Achieved on Dec 3, 2026" and "Achieved Yesterday". */
export const AchievedTitle = ({ achievedDate = getAPIFormattedDateTime(), padded = false }: Props) => {
  useAppSelector(getToday);
  const stamp = getTimeStamp(achievedDate, true);
  return (
    <AnimatedLabel style={[styles.text, padded && styles.padded]}>
      {strings.goals.achieved(stamp, dayjs(stamp, MomentFormat, true).isValid())}
    </AnimatedLabel>
  );
};

const styles = StyleSheet.create({
  text: { fontSize: 13, fontWeight: 'bold', color: colorTable.colors.greenText },
  padded: { marginBottom: 8 },
});

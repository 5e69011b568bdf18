/*
 * Lays out one payment as a row with a divider below it. The name, the amount and the optional
 * texts fill the left side, and the date has its own column on the right. The component formats
 * nothing, so callers pass amounts and dates as finished texts.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  name: string;
  amount: string;
  /** Shown after the amount. */
  note?: string;
  /**
   * Without a date the right column and its "due" caption are left out, and the left side takes
   * the full width. `ClubPayments` uses this for guests and puts the date in `footnote` instead.
   */
  date?: string;
  /** Shown below the amount. */
  footnote?: string;
};

/** A later payment with its amount and date. */
export const DueRow = ({ name, amount, note, date, footnote }: Props) => (
  <View>
    <View style={styles.row}>
      <View style={styles.wide}>
        <AnimatedLabel style={styles.small}>{name}</AnimatedLabel>
        <AnimatedLabel style={styles.large}>
          {amount}
          {note && <AnimatedLabel style={styles.small}> {note}</AnimatedLabel>}
        </AnimatedLabel>
        {footnote && <AnimatedLabel style={styles.small}>{footnote}</AnimatedLabel>}
      </View>
      {date && (
        <View>
          <AnimatedLabel style={[styles.small, styles.right]}>{strings.membershipPlanManagement.dueDate}</AnimatedLabel>
          <AnimatedLabel style={[styles.large, styles.right]}>{date}</AnimatedLabel>
        </View>
      )}
    </View>
    <ListDivider />
  </View>
);

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, paddingVertical: 12 },
  wide: { flex: 1 },
  small: { fontSize: 13, lineHeight: 20, color: gray3 },
  large: { fontSize: 16, lineHeight: 22, color: dark },
  right: { textAlign: 'right' },
});

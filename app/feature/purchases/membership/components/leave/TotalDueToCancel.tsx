/*
 * Shows the total to pay for a cancellation and, if both partial amounts are known, lets a press
 * fold them out below. The amounts come ready from the props; nothing is added up or compared with
 * the total here. The open state is local, so the parts start hidden on each mount.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { MemberCancelDetails } from '@/feature/purchases/membership/types';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { cancelAmount: feeLabel, remainingAmount: remainingLabel } = strings.membership.cancel;

type Props = { title: string; value: Pick<MemberCancelDetails, 'totalDueAmount' | 'cancelAmount' | 'remainingAmount'> };

/** The total cost of cancelling. A press shows the amounts that it consists of. */
export const TotalDueToCancel = ({ title, value: { totalDueAmount, cancelAmount, remainingAmount } }: Props) => {
  const [isOpen, setOpen] = useState(false);
  // A missing or zero total hides the whole item, divider included. The return comes after
  // useState, since hooks must run on each render.
  if (!totalDueAmount) return null;
  // The labels serve as keys, so the two texts must differ or the second amount would replace the
  // first. Remaining 100 and fee 50 give two rows in that order; a missing fee gives an empty
  // object and no rows.
  const parts = cancelAmount && remainingAmount ? { [remainingLabel]: remainingAmount, [feeLabel]: cancelAmount } : {};
  // Decides whether the row can be pressed, shows an arrow and reports an expanded state, so a
  // total without parts doesn't look like a control.
  const hasParts = Boolean(cancelAmount && remainingAmount);
  return (
    <View>
      <Touchable
        aria-expanded={hasParts ? isOpen : undefined}
        disabled={!hasParts}
        onPress={() => setOpen(!isOpen)}
        style={styles.row}
      >
        <View style={styles.wide}>
          <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
          <AnimatedLabel style={styles.total}>$ {totalDueAmount}</AnimatedLabel>
        </View>
        {hasParts && <Image source={buttonIcons.upArrow} style={[styles.arrow, !isOpen && styles.down]} />}
      </Touchable>
      {isOpen &&
        Object.entries(parts).map(([label, amount]) => (
          <View key={label} style={styles.part}>
            <AnimatedLabel numberOfLines={2} style={[styles.text, styles.wide]}>
              {label}
            </AnimatedLabel>
            <AnimatedLabel style={styles.text}>$ {amount}</AnimatedLabel>
          </View>
        ))}
      <ListDivider />
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

/**
 * The upArrow image gets a half turn while the parts are hidden, so one image serves both states.
 */
const styles = StyleSheet.create({
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center', paddingVertical: 8 },
  wide: { flex: 1 },
  title: { fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: dark },
  total: { fontSize: 22, lineHeight: 30, color: dark },
  arrow: { width: 20, height: 20, tintColor: gray3 },
  down: { transform: [{ rotate: '180deg' }] },
  part: { flexDirection: 'row', gap: 16, paddingVertical: 8, paddingLeft: 16 },
  text: { fontSize: 15, lineHeight: 20, color: dark },
});

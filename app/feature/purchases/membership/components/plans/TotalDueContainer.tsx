/*
 * Shows a label with a total and, below it, the parts of that total. In the classic design an
 * arrow button opens and closes the list of parts, and `isFolded` sets how it starts. The redesign
 * has no such button and shows the parts whatever the state is. The total is displayed as it was
 * passed in and isn't added up from the parts.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { getUntaxedParts } from '@/feature/purchases/membership/plans';
import type { PlanDownPayment } from '@/feature/purchases/membership/types';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { showLess, showMore, totalDueToday } = strings.membershipPlanManagement;

type Props = {
  /**
   * Without it the label still appears, with an empty line for the total.
   */
  downPaymentTotalAmount?: string;
  /**
   * An empty list also removes the arrow button, as there would be nothing to open. The name of
   * each part serves as its React key, so the names in one list must differ.
   */
  downPayments: PlanDownPayment[];
  /**
   * Falls back to the text for the total due today.
   */
  label?: string;
  /** Hides the amounts that the total consists of, until the user opens them. Used in the classic design. */
  isFolded?: boolean;
  /** Whether a guest is joining. Then the tax is shown separately. */
  isFromConvert?: boolean;
  /** The test id of the button that shows the single amounts. */
  testID?: string;
};

/** The amount due today, and the single amounts that it consists of. */
export const TotalDueContainer = ({
  downPaymentTotalAmount,
  downPayments,
  label = totalDueToday,
  isFolded = false,
  isFromConvert = false,
  testID = TEST_ID.MEMBERSHIP.CHECKOUT_MEMBERSHIP_PLAN_HIDE_PAYMENT_DETAILS,
}: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // `isFolded` counts only for the first render. If the caller changes it later, the list stays as
  // the user left it.
  const [isOpen, setOpen] = useState(!isFolded);
  return (
    <View>
      <View style={styles.row}>
        <View style={styles.wide}>
          <AnimatedLabel style={styles.title}>{label}</AnimatedLabel>
          <AnimatedLabel style={styles.total}>{downPaymentTotalAmount}</AnimatedLabel>
        </View>
        {!allowTotalRedesign && downPayments.length > 0 && (
          <ImageButton
            accessibilityLabel={isOpen ? showLess : showMore}
            hitSlop={16}
            icon={buttonIcons.upArrow}
            onPress={() => setOpen(!isOpen)}
            style={[styles.arrow, !isOpen && styles.down]}
            testID={testID}
          />
        )}
      </View>
      {(isOpen || allowTotalRedesign) &&
        (isFromConvert ? getUntaxedParts(downPayments) : downPayments).map(({ name, total }) => (
          <View key={name}>
            <View style={styles.part}>
              <AnimatedLabel style={[styles.text, styles.wide]}>{allowTotalRedesign ? `${name}:` : name}</AnimatedLabel>
              <AnimatedLabel style={styles.text}>{total}</AnimatedLabel>
            </View>
            {!allowTotalRedesign && <ListDivider offset={16} />}
          </View>
        ))}
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

/**
 * The icon points up while the list is open. `down` turns the same icon by 180 degrees when the
 * list is closed, so no second image is needed.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 8 },
  wide: { flex: 1 },
  title: { fontSize: 13, lineHeight: 20, color: gray3 },
  total: { fontSize: 22, lineHeight: 30, fontWeight: 'bold', color: dark },
  arrow: { width: 20, height: 20, tintColor: gray3 },
  down: { transform: [{ rotate: '180deg' }] },
  part: { flexDirection: 'row', gap: 16, paddingVertical: 8, paddingLeft: 16 },
  text: { fontSize: 15, lineHeight: 20, color: dark },
});

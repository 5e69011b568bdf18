/*
 * Draws a warning strip with an icon, the overdue message and a pay button whose press runs the
 * function from useGoToPayment. It reads no membership data and has no condition of its own, so
 * whoever renders it decides when a payment counts as overdue.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { useGoToPayment } from '@/feature/purchases/makePayment/components/useGoToPayment';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getAppBarColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Warns a member that a payment is overdue, with a button to pay it. */
export const MembershipOverdueAlert = () => {
  // The strip has rounded top corners, so this colour shows in the cut-off corners and makes them
  // match the app bar.
  const ground = getAppBarColor(useTheme());
  const pay = useGoToPayment();
  return (
    <View style={{ backgroundColor: ground }}>
      <View style={styles.strip}>
        <Image source={buttonIcons.warning} style={styles.icon} />
        <AnimatedLabel style={styles.text}>{strings.membership.overDueMessage}</AnimatedLabel>
        <Touchable onPress={pay} style={styles.button} testID={getTestID(TEST_ID.MAKE_PAYMENT.PAY_NOW)}>
          <AnimatedLabel style={styles.pay}>{strings.moreMenu.payNow}</AnimatedLabel>
        </Touchable>
      </View>
    </View>
  );
};

const { warningBackground, white } = colorTable.colors;

/**
 * The message takes the width that the icon and the button leave and wraps there, while minHeight
 * lets the strip grow with it. The button inverts the strip's two colours.
 */
const styles = StyleSheet.create({
  strip: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: warningBackground,
  },
  icon: { width: 20, height: 20, tintColor: white },
  text: { flex: 1, fontSize: 15, color: white },
  button: { paddingVertical: 6, paddingHorizontal: 14, borderRadius: 20, backgroundColor: white },
  pay: { fontSize: 13, fontWeight: 'bold', color: warningBackground },
});

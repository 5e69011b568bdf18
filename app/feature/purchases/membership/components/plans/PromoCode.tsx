/*
 * Shows either an input for a promo code or the code that is applied, with a button that removes
 * it. The store decides which: as long as `membership.promoCode` holds a code, the input is
 * replaced. The text being typed is local state and reaches the store's actions only on submit.
 * Both submitting and removing request the plans again, with the code or without one.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getMembershipPlansAction, savePromoCode } from '@/feature/purchases/membership/actions';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { apply, promoCodeApplied, promoCodePlacholder } = strings.membershipPlanManagement;

/** Filters the plans by a promo code, until the code is removed. */
export const PromoCode = () => {
  const dispatch = useDispatch();
  const applied = useAppSelector(({ membership }) => membership.promoCode);
  const [typed, setTyped] = useState('');
  // Input that consists only of spaces counts as empty, and " SAVE " is sent as "SAVE". The input
  // itself keeps showing what was typed.
  const promoCode = typed.trim();
  const submit = () => {
    // The link is disabled while the code is empty, but the keyboard's done key also calls
    // `submit`, so the check is needed here too.
    if (!promoCode) return;
    Keyboard.dismiss();
    dispatch(getMembershipPlansAction(promoCode));
  };
  // The component stays mounted when it switches between its two views, and so `typed` survives.
  // Without clearing it, the removed code would be back in the input.
  const remove = () => {
    setTyped('');
    // Called without a code to clear the saved one, before the plans are requested without a code.
    dispatch(savePromoCode());
    dispatch(getMembershipPlansAction());
  };
  // This return must stay below the hooks, because React needs the same hooks in the same order on
  // every render.
  if (applied) {
    return (
      <View style={styles.row}>
        <View style={styles.wide}>
          <AnimatedLabel style={styles.code}>{applied}</AnimatedLabel>
          <AnimatedLabel style={styles.applied}>{promoCodeApplied}</AnimatedLabel>
        </View>
        <ImageButton
          accessibilityLabel={strings.navbar.remove}
          hitSlop={12}
          icon={buttonIcons.closeWithCircle}
          onPress={remove}
          style={styles.remove}
        />
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <StyledTextInput
        accessibilityLabel={promoCodePlacholder}
        autoCapitalize="characters"
        onChangeText={setTyped}
        onSubmitEditing={submit}
        placeholder={promoCodePlacholder}
        returnKeyType="done"
        style={[styles.wide, styles.code]}
        value={typed}
      />
      <LinkButton disabled={!promoCode} onPress={submit} text={apply} textStyle={styles.apply} />
    </View>
  );
};

const { dark, gray, greenText, lightGray, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: lightGray,
    backgroundColor: white,
  },
  wide: { flex: 1, minWidth: 0 },
  code: { fontSize: 16, color: dark },
  applied: { fontSize: 12, color: greenText },
  apply: { fontWeight: 'bold' },
  remove: { width: 24, height: 24, tintColor: gray },
});

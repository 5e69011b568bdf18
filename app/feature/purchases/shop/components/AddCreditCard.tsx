import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { addXOLPaymentMethod } from '@/feature/purchases/paymentInfo/actions';
import { areMethodsMissing } from '@/feature/purchases/paymentInfo/selectors';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { addCard, noCreditCard } = strings.xolShopStrings;

/** Shown instead of the card if the member has none. */
export const AddCreditCard = ({ disabled = false }: { disabled?: boolean }) => {
  const dispatch = useDispatch();
  const isMissing = useAppSelector(areMethodsMissing);
  const add = () => {
    dispatch(addXOLPaymentMethod());
    dispatch(qlUsageThrowEvent(EVENT_ACTION.XOL_IN_PURCHASE_ADD_CREDIT_CARD));
  };
  return (
    <View style={styles.row}>
      <AnimatedLabel style={[styles.text, disabled && styles.disabled]}>{isMissing ? '' : noCreditCard}</AnimatedLabel>
      <LinkButton
        disabled={disabled}
        hitSlop={12}
        onPress={add}
        testID={TEST_ID.PAYMENT_METHOD.ADD_BUTTON}
        text={addCard}
      />
      <ListRightArrow />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1, fontSize: 15, color: colorTable.colors.gray3 },
  disabled: { opacity: 0.3 },
});

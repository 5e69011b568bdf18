import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { SelectPayment } from '@/feature/purchases/membership/components/plans/SelectPayment';
import { PaymentMethodItem } from '@/feature/purchases/paymentInfo/components/PaymentMethodItem';
import { PaymentMethodPickerScreens, type StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { RadioButton } from '@/ui/list/selectable/RadioButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { noCard, payNow } = strings.membership.cancel;

type Props = {
  card?: StoredPaymentMethod;
  /** Why the card can't be charged. */
  obstacle?: string;
  /** Whether the cards must be loaded again. Members who choose to pay see a button for that. */
  isOutdated: boolean;
  isChosen: boolean;
  onChoose: (isChosen: boolean) => void;
};

/** Lets a member pay the amount due right at the cancellation. Otherwise the club asks for it later. */
export const PayNow = ({ card, obstacle, isOutdated, isChosen, onChoose }: Props) => {
  const dispatch = useDispatch();
  const pick = () =>
    dispatch(
      navigateTo(RouteNames.PaymentMethodPicker, {
        screenType: PaymentMethodPickerScreens.XOLMakeAPaymentCheckoutScreen,
        selectedId: card?.accountInfoId,
      }),
    );
  // A member who has chosen to pay can always change their mind.
  const isLocked = Boolean(obstacle) && !isOutdated && !isChosen;
  return (
    <View>
      {card && <PaymentMethodItem onPress={pick} paymentMethod={card} showChangeLabel />}
      {!card && !isOutdated && <AnimatedLabel style={styles.text}>{noCard}</AnimatedLabel>}
      {!card && <SelectPayment onPress={pick} />}
      {(card || isOutdated || isChosen) && (
        <Touchable
          accessibilityRole="checkbox"
          aria-checked={isChosen}
          disabled={isLocked}
          onPress={() => onChoose(!isChosen)}
          style={[styles.row, isLocked && styles.disabled]}
        >
          <RadioButton selected={isChosen} />
          <AnimatedLabel style={styles.text}>{payNow}</AnimatedLabel>
        </Touchable>
      )}
      {/* Once the member has chosen to pay, the screen's main button shows the reason. */}
      {(card || isOutdated) && obstacle && !isChosen && (
        <AnimatedLabel style={styles.obstacle}>{obstacle}</AnimatedLabel>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  disabled: { opacity: 0.3 },
  obstacle: { fontSize: 14, lineHeight: 20, color: colorTable.colors.inputError },
  text: { flexShrink: 1, fontSize: 16, lineHeight: 22, color: colorTable.colors.dark },
});

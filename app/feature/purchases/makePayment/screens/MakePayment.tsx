import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { selectMakePaymentCreditCard } from '@/feature/purchases/makePayment/actions';
import { buildErrorText, formatPrice, MAX_PAYMENT_AMOUNT, readAmount } from '@/feature/purchases/makePayment/amount';
import { PaymentAmountInput } from '@/feature/purchases/makePayment/components/PaymentAmountInput';
import { PaymentMethodList } from '@/feature/purchases/makePayment/components/PaymentMethodList';
import { usePaymentData } from '@/feature/purchases/makePayment/components/usePaymentData';
import {
  getCardForClubAccount,
  getMakePaymentCreditCard,
  getMakePaymentIsProcessing,
} from '@/feature/purchases/makePayment/selectors';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { useLoadMembership } from '@/feature/purchases/membership/components/overview/useLoadMembership';
import { addXOLPaymentMethod, getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { isCreditCard } from '@/feature/purchases/paymentInfo/cards';
import { useForgetPicked } from '@/feature/purchases/paymentInfo/components/useForgetPicked';
import { useObstacle } from '@/feature/purchases/paymentInfo/components/useObstacle';
import { areMethodsMissing, xolPaymentMethods } from '@/feature/purchases/paymentInfo/selectors';
import { PaymentMethodPickerScreens, type StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.makePayment;

type CardsProps = { selected?: StoredPaymentMethod; namedFor: 'isPrimary' | 'isCardOnFile' };

/** Lets the member choose the card to charge. */
const Cards = ({ selected, namedFor }: CardsProps) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const cards = useAppSelector(xolPaymentMethods).filter(isCreditCard);
  const isMissing = useAppSelector(areMethodsMissing);
  if (isMissing) {
    return <NullScreen onRetry={() => dispatch(getXOLPaymentMethods())} type={NullScreen.Type.Connection} />;
  }
  const choose = (id: string) => {
    const card = cards.find(({ accountInfoId }) => accountInfoId === id);
    if (card) dispatch(selectMakePaymentCreditCard(card));
  };
  const groups = allowTotalRedesign
    ? [
        { title: texts.defaultPayment, cards: cards.filter((card) => card[namedFor]) },
        { title: texts.otherPaymentOptions, cards: cards.filter((card) => !card[namedFor]) },
      ]
    : [{ title: texts.selectPaymentMethod, cards }];
  return (
    <View style={styles.cards}>
      {groups.map(
        (group) =>
          group.cards.length > 0 && (
            <View key={group.title}>
              <AnimatedLabel accessibilityRole="header" style={styles.title}>
                {group.title}
              </AnimatedLabel>
              <PaymentMethodList cards={group.cards} onCardSelect={choose} selectedCardId={selected?.accountInfoId} />
            </View>
          ),
      )}
      {!cards.length && <AnimatedLabel style={styles.note}>{texts.noCreditCard}</AnimatedLabel>}
      <LinkButton
        linkButtonStyle={styles.add}
        onPress={() => dispatch(addXOLPaymentMethod(PaymentMethodPickerScreens.XOLMakeAPaymentCheckoutScreen))}
        text={allowTotalRedesign ? texts.addPaymentMethodReimagine : texts.addPaymentMethod}
        textStyle={styles.addText}
      />
    </View>
  );
};

const Payment = ({ overdueAmount }: { overdueAmount?: number }) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const { due, pastDue, paymentAction } = usePaymentData(overdueAmount);
  /** Once the user has typed an amount, a reload doesn't replace it. */
  const [typed, setTyped] = useState<{ cents?: number }>();
  const { cents } = typed ?? { cents: due };
  const card = useAppSelector(overdueAmount ? getCardForClubAccount : getMakePaymentCreditCard);
  const obstacle = useObstacle(card);
  const isMissing = useAppSelector(areMethodsMissing);
  const isPaying = useAppSelector(getMakePaymentIsProcessing);
  const error = buildErrorText(cents, due > MAX_PAYMENT_AMOUNT);
  const pay = () => {
    if (!card || !cents) return;
    dispatch(paymentAction({ accountInfoId: card.accountInfoId, paymentAmount: cents / 100 }));
  };
  return (
    <MembershipFrame
      button={{
        text: allowTotalRedesign ? texts.makePayment.toUpperCase() : texts.payNow,
        onPress: pay,
        disabled: error !== '' || !card,
        // Without a list of cards, the place of the cards already offers to try again.
        obstacle: isMissing ? undefined : obstacle,
      }}
      isBusy={isPaying}
      isUnsaved={typed !== undefined}
      title={texts.title}
    >
      <PaymentAmountInput
        displayAmount={cents === undefined ? '' : formatPrice(cents)}
        errorText={error}
        onChangeText={(text) => setTyped({ cents: readAmount(text) })}
      />
      {pastDue > 0 && (
        <AnimatedLabel style={styles.note}>
          {`${strings.membership.amountPastDue}: ${texts.dollar}${formatPrice(pastDue)}`}
        </AnimatedLabel>
      )}
      <Cards namedFor={overdueAmount ? 'isCardOnFile' : 'isPrimary'} selected={card} />
    </MembershipFrame>
  );
};

/** The screen where a member pays the club: the amount due, or another amount. */
export const MakePayment = ({ route: { params } }: ScreenProps<'MakePayment' | 'MakePaymentReimagine'>) => {
  // The stored amount due may be old, and a payment is refused if it differs from the server's.
  useLoadMembership();
  useForgetPicked(PaymentMethodPickerScreens.XOLMakeAPaymentCheckoutScreen);
  return <Payment overdueAmount={params?.overdueAmount} />;
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  cards: { gap: 24 },
  title: { fontSize: 14, lineHeight: 20, fontWeight: 'bold', color: dark },
  note: { fontSize: 13, textAlign: 'center', color: gray3 },
  add: { alignSelf: 'center' },
  addText: { fontSize: 15, fontWeight: 'bold' },
});

import { Fragment } from 'react';
import { View } from 'react-native';
import { isCreditCardValid } from '@/feature/purchases/paymentInfo/cards';
import { PaymentMethodItem } from '@/feature/purchases/paymentInfo/components/PaymentMethodItem';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { ListDivider } from '@/ui/list/ListDivider';

type Props = { cards: StoredPaymentMethod[]; selectedCardId?: string; onCardSelect: (accountInfoId: string) => void };

/** The cards to choose from. Expired cards are disabled. */
export const PaymentMethodList = ({ cards, selectedCardId, onCardSelect }: Props) => (
  <View role="radiogroup">
    {cards.map((card, index) => {
      const { accountInfoId } = card;
      const isValid = isCreditCardValid(card);
      return (
        <Fragment key={accountInfoId}>
          {index > 0 && <ListDivider />}
          <PaymentMethodItem
            disabled={!isValid}
            isSelected={isValid && accountInfoId === selectedCardId}
            onPress={() => onCardSelect(accountInfoId)}
            paymentMethod={card}
          />
        </Fragment>
      );
    })}
  </View>
);

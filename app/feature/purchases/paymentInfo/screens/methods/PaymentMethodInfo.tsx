import { useLayoutEffect } from 'react';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import * as User from '@/common/user/selectors';
import { showInfo, showPromt } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  deleteXOLPaymentMethod,
  getXOLPaymentMethods,
  resetPaymentSlot,
  setCardOnFile,
  setPrimaryPaymentMethod,
} from '@/feature/purchases/paymentInfo/actions';
import { isCreditCard } from '@/feature/purchases/paymentInfo/cards';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { PaymentMethodContent } from '@/feature/purchases/paymentInfo/screens/methods/PaymentMethodContent';
import { areMethodsMissing, getPaymentMethodById, inProgress } from '@/feature/purchases/paymentInfo/selectors';
import { paymentSlotNames, type StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const texts = strings.paymentInfoXOL;
const { moreMenu } = strings;

/** Returns a function that opens the menu of a payment method: change the expiry date, delete. */
const useMethodMenu = () => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  return (method: StoredPaymentMethod) => {
    const { accountInfoId, isCardOnFile, isPrimary } = method;
    const isCard = isCreditCard(method);
    const renew = () =>
      dispatch(
        isCardOnFile || isPrimary
          ? navigateTo('UpdateXOLPaymentMethod', { accountInfoId })
          : showInfo(texts.unableToUpdateExpiration, texts.expirationErrorBody),
      );
    const remove = () =>
      dispatch(
        showPromt(texts.deleteTitle, texts.deleteDescription, [
          { text: moreMenu.cancel, style: 'cancel' },
          {
            text: texts.delete,
            style: 'destructive',
            onPress: () => dispatch(deleteXOLPaymentMethod(accountInfoId)),
          },
        ]),
      );
    return buildActionSheet(
      [
        { option: texts.updateExpiration, action: renew, hide: !isCard },
        { option: texts.deletePaymentMethod, action: remove, destructive: true },
        { option: moreMenu.cancel },
      ],
      showActionSheetWithOptions,
      isCard ? texts.updateCreditCard : texts.updateBankAccount,
    );
  };
};

/** A member's card or bank account. Notifications open this screen too, also for a method that has been deleted since. */
export const PaymentMethodInfo = ({ route: { params } }: ScreenProps<'PaymentMethodInfoXOL'>) => {
  const { accountInfoId, paymentFailed } = params;
  const dispatch = useDispatch();
  const menuOf = useMethodMenu();
  const method = useWhileLeaving(useAppSelector((state) => getPaymentMethodById(state, accountInfoId)));
  const isProspect = useAppSelector(User.isProspectUser);
  const isBusy = useAppSelector(inProgress);
  const isMissing = useAppSelector(areMethodsMissing);
  const load = () => dispatch(getXOLPaymentMethods());
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads on each opening. A notification can open the screen again while it is in front.
  useLayoutEffect(() => void dispatch(inPlace(getXOLPaymentMethods())), [params]);

  const drawContent = () => {
    if (method) {
      const id = method.accountInfoId;
      return (
        <PaymentMethodContent
          isProspect={isProspect}
          onMembershipToggle={() => dispatch(setPrimaryPaymentMethod(id))}
          onOneTimeCardToggle={() =>
            dispatch(method.isCardOnFile ? resetPaymentSlot(id, paymentSlotNames.cardOnFile) : setCardOnFile(id))
          }
          onOpenMenu={menuOf(method)}
          paymentFailed={paymentFailed}
          paymentMethod={method}
        />
      );
    }
    if (isBusy) return null;
    if (isMissing) return <NullScreen onRetry={load} type={NullScreen.Type.Connection} />;
    return <NullScreen title={texts.removed} type={NullScreen.Type.PaymentInfo} />;
  };
  return (
    <PaymentScreen title={texts.headerTitle}>
      {drawContent()}
      <FullScreenLoader inProgress={isBusy} />
    </PaymentScreen>
  );
};

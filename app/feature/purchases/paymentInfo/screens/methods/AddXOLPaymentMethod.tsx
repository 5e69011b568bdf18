import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useTheme } from '@/common/theme/theme';
import { reach } from '@/core/server/reach';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getDetailsByTransactionId, updatePrimaryPaymentMethod } from '@/feature/purchases/paymentInfo/actions';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { buildPayPageAddress } from '@/feature/purchases/paymentInfo/payPageAddress';
import { inProgress } from '@/feature/purchases/paymentInfo/selectors';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Foot } from '@/ui/screen/Foot';
import { WebPage } from '@/ui/screen/WebPage';

/** The billing system's web page on which a card or a bank account is entered. It returns only a transaction id to the app. */
export const AddXOLPaymentMethod = ({ route: { params } }: ScreenProps<'AddXOLPaymentMethod'>) => {
  const { isFromConvertProspect, screenType, type } = params;
  const dispatch = useDispatch();
  const theme = useTheme();
  const isBusy = useAppSelector(inProgress);
  // The app can't see whether something is typed on the page. So always asks before the page is closed.
  useUnsaved(() => !isBusy);
  const hear = useCallback(
    (text: string) => {
      const transactionId = text.trim();
      if (!transactionId) return;
      const isForProspect = isFromConvertProspect && type;
      dispatch(
        isForProspect
          ? getDetailsByTransactionId(transactionId, type)
          : updatePrimaryPaymentMethod(transactionId, screenType),
      );
    },
    [dispatch, isFromConvertProspect, screenType, type],
  );
  return (
    <PaymentScreen title={strings.paymentInfoXOL.headerTitle}>
      <Foot style={styles.page}>
        <WebPage isHeardAnywhere onMessage={hear} uri={reach(buildPayPageAddress(params, theme))} />
      </Foot>
      <FullScreenLoader inProgress={isBusy} />
    </PaymentScreen>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });

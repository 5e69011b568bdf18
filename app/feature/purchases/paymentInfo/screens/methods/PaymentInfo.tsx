import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getCard } from '@/feature/purchases/paymentInfo/actions';
import { PaymentMethodItem } from '@/feature/purchases/paymentInfo/components/PaymentMethodItem';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { getCardIcon } from '@/feature/purchases/paymentInfo/images';
import { inProgress } from '@/feature/purchases/paymentInfo/selectors';
import { PaymentMethodTypes } from '@/feature/purchases/paymentInfo/types';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';
import { column } from '@/ui/screen/screenSize';

/** The card with which a client pays for a trainer's products. It is entered and changed outside the app. */
export const PaymentInfo = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const card = useAppSelector(({ paymentInfo }) => paymentInfo.card);
  const isLoading = useAppSelector(inProgress);
  const drawContent = () => {
    if (card) {
      const { cardID: accountInfoId, brand: type, last4: lastFour } = card;
      const paymentMethodType = PaymentMethodTypes.CREDIT_CARD;
      return (
        <View style={styles.card}>
          <PaymentMethodItem
            hideArrow
            paymentMethod={{ accountInfoId, paymentMethodType, type, lastFour, isPrimary: false }}
          />
        </View>
      );
    }
    if (isLoading) return <FullScreenLoader inProgress />;
    if (card === undefined) return <NullScreen onRetry={() => dispatch(getCard())} type={NullScreen.Type.Connection} />;
    if (!allowTotalRedesign) return <NullScreen type={NullScreen.Type.PaymentInfo} />;
    return <XolNullScreen description={strings.nullScreen.paymentInfo.title} icon={getCardIcon(undefined, true)} />;
  };
  return <PaymentScreen title={strings.paymentInfo.headerTitle}>{drawContent()}</PaymentScreen>;
};

const styles = StyleSheet.create({ card: { ...column, padding: 16 } });

import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  addXOLPaymentMethod,
  getPaymentMethodPickerAction,
  getXOLPaymentMethods,
} from '@/feature/purchases/paymentInfo/actions';
import { canPay } from '@/feature/purchases/paymentInfo/cards';
import { PaymentMethodItem } from '@/feature/purchases/paymentInfo/components/PaymentMethodItem';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { areMethodsMissing, inProgress, xolPaymentMethods } from '@/feature/purchases/paymentInfo/selectors';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { Foot } from '@/ui/screen/Foot';
import { column } from '@/ui/screen/screenSize';

const { title } = strings.paymentInfoXOL;
const { button } = strings.nullScreen.paymentInfoXOLReimagine;

/** Lets a member select a card or a bank account, and returns to the previous screen. */
export const PaymentMethodPicker = ({ route: { params } }: ScreenProps<'PaymentMethodPicker'>) => {
  const { screenType, selectedId, takesBankAccounts } = params;
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const methods = useAppSelector(xolPaymentMethods);
  const isLoading = useAppSelector(inProgress);
  const isMissing = useAppSelector(areMethodsMissing);
  const load = () => dispatch(getXOLPaymentMethods());
  useEffect(() => void dispatch(inPlace(getXOLPaymentMethods())), [dispatch]);

  const choose = (method: StoredPaymentMethod) => {
    dispatch(getPaymentMethodPickerAction(method, screenType));
    dispatch(navigateBack());
  };
  const { Connection, PaymentInfo } = NullScreen.Type;
  const none = isMissing ? <NullScreen onRetry={load} type={Connection} /> : <NullScreen type={PaymentInfo} />;
  const Button = allowTotalRedesign ? XolStyledButton : StyledButton;
  return (
    <PaymentScreen title={title}>
      <FlatList
        contentContainerStyle={styles.list}
        data={methods}
        ItemSeparatorComponent={ListDivider}
        keyExtractor={({ accountInfoId }) => accountInfoId}
        ListEmptyComponent={isLoading ? null : none}
        renderItem={({ item }) => (
          <PaymentMethodItem
            disabled={!canPay(item, takesBankAccounts)}
            isSelected={item.accountInfoId === selectedId}
            onPress={() => choose(item)}
            paymentMethod={item}
            testID={TEST_ID.PAYMENT_METHOD.LIST_ITEM_BUTTON}
          />
        )}
      />
      <Foot>
        <Button
          buttonStyle={styles.button}
          onPress={() => dispatch(addXOLPaymentMethod(screenType))}
          testID={TEST_ID.PAYMENT_METHOD.ADD_BUTTON}
          text={button}
        />
      </Foot>
      <FullScreenLoader inProgress={isLoading && !methods.length} />
    </PaymentScreen>
  );
};

const styles = StyleSheet.create({
  list: { flexGrow: 1, ...column, padding: 16 },
  button: { width: '90%', maxWidth: 343, alignSelf: 'center', marginVertical: 24 },
});

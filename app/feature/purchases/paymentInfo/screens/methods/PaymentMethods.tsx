import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { colorTable } from '@/common/theme/colorTable';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { addXOLPaymentMethod, getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { PaymentMethodItem } from '@/feature/purchases/paymentInfo/components/PaymentMethodItem';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { getCardIcon } from '@/feature/purchases/paymentInfo/images';
import { areMethodsMissing, inProgress, xolPaymentMethods } from '@/feature/purchases/paymentInfo/selectors';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { Foot } from '@/ui/screen/Foot';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { addPaymentMethod, cardInfoDescription, cardInfoTitle, paymentMethodHeadNote, title } = strings.paymentInfoXOL;
const { paymentInfoXOLReimagine } = strings.nullScreen;

const Introduction = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={styles.introduction}>
      <AnimatedLabel style={styles.note}>
        {allowTotalRedesign ? paymentMethodHeadNote : cardInfoDescription}
      </AnimatedLabel>
      <AnimatedLabel accessibilityRole="header" style={styles.heading}>
        {allowTotalRedesign ? capitalizeFirstLetterOfString(cardInfoTitle) : cardInfoTitle}
      </AnimatedLabel>
    </View>
  );
};

const Empty = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  if (!allowTotalRedesign) return <NullScreen type={NullScreen.Type.PaymentInfo} />;
  const { title, description } = paymentInfoXOLReimagine;
  return (
    <XolNullScreen description={description} icon={getCardIcon(undefined, true)} style={styles.empty} title={title} />
  );
};

/** A member's cards and bank accounts. */
export const PaymentMethods = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const methods = useAppSelector(xolPaymentMethods);
  const isLoading = useAppSelector(inProgress);
  const isMissing = useAppSelector(areMethodsMissing);
  const load = () => dispatch(getXOLPaymentMethods());
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads only when the screen opens.
  useLayoutEffect(() => void dispatch(inPlace(getXOLPaymentMethods())), []);

  const drawContent = () => {
    if (isMissing) return <NullScreen onRetry={load} type={NullScreen.Type.Connection} />;
    if (!methods.length) return <Empty />;
    return (
      <FlatList
        contentContainerStyle={styles.list}
        data={methods}
        ItemSeparatorComponent={ListDivider}
        keyExtractor={({ accountInfoId }, index) => `payment-method-item-${accountInfoId}-${index}`}
        ListFooterComponent={ListDivider}
        ListHeaderComponent={Introduction}
        renderItem={({ item }) => (
          <PaymentMethodItem
            onPress={() => {
              const { accountInfoId } = item;
              dispatch(navigateTo('PaymentMethodInfoXOL', { accountInfoId, paymentFailed: false }, accountInfoId));
            }}
            paymentMethod={item}
            testID={TEST_ID.PAYMENT_METHOD.LIST_ITEM_BUTTON}
          />
        )}
      />
    );
  };
  return (
    <PaymentScreen title={allowTotalRedesign ? capitalizeFirstLetterOfString(title) : title}>
      {isLoading ? (
        <FullScreenLoader inProgress />
      ) : (
        <>
          <View style={styles.content}>{drawContent()}</View>
          <Foot>
            <PrimaryButton
              buttonStyle={styles.button}
              onPress={() => dispatch(addXOLPaymentMethod())}
              testID={TEST_ID.PAYMENT_METHOD.ADD_BUTTON}
              text={addPaymentMethod}
            />
          </Foot>
        </>
      )}
    </PaymentScreen>
  );
};

const { dark, gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  content: { flex: 1 },
  empty: { backgroundColor: white },
  introduction: { gap: 24, paddingTop: 8, paddingBottom: 8 },
  note: { fontSize: 15, lineHeight: 22, color: gray3 },
  heading: { fontSize: 17, fontWeight: '700', color: dark },
  list: { ...column, padding: 16 },
  button: { width: '90%', maxWidth: 343, minHeight: 48, alignSelf: 'center', marginVertical: 16 },
});

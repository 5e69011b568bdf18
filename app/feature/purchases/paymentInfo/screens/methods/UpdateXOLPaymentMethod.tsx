import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useWhileLeaving } from '@/common/navigation/useWhileLeaving';
import { colorTable } from '@/common/theme/colorTable';
import { useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { updateXOLPaymentMethod } from '@/feature/purchases/paymentInfo/actions';
import { cardNumberDisplayText, isCreditCard, isValidExpireDate } from '@/feature/purchases/paymentInfo/cards';
import { PaymentBrandIcon } from '@/feature/purchases/paymentInfo/components/PaymentBrandIcon';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { CardField, CardFieldLabel } from '@/feature/purchases/paymentInfo/screens/methods/CardField';
import { getPaymentMethodById, inProgress } from '@/feature/purchases/paymentInfo/selectors';
import { CardNumberPlaceholder } from '@/feature/purchases/paymentInfo/types';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.paymentInfoXOL;
const nothing = { month: '', year: '' };

/** The form for the new expiry date of a renewed card. */
export const UpdateXOLPaymentMethod = ({ route: { params } }: ScreenProps<'UpdateXOLPaymentMethod'>) => {
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  const method = useWhileLeaving(useAppSelector((state) => getPaymentMethodById(state, params.accountInfoId)));
  const isBusy = useAppSelector(inProgress);
  const [{ month, year }, hold, entries] = useWorkflow('cardExpiry', String(params.accountInfoId), nothing);
  const [isSaving, press] = useSaving(entries);
  const [isWrong, setWrong] = useState(false);
  if (!method) return <PaymentScreen title={texts.headerTitle} />;

  const { accountInfoId, firstName, lastName, lastFour, type, paymentMethodType } = method;
  const save = () => {
    const isValid = isValidExpireDate(year, month);
    setWrong(!isValid);
    if (!isValid) return;
    const card = {
      firstName,
      lastName,
      accountInfoId,
      cardExpMonth: month.trim(),
      cardExpYear: year.trim(),
      isMembershipCard: method.isPrimary,
      isOneTimeCard: isCreditCard(method) && method.isCardOnFile === true,
    };
    press(() => dispatch(updateXOLPaymentMethod(card)));
  };
  return (
    <PaymentScreen entries={entries} isUnsaved={month !== '' || year !== ''} title={texts.headerTitle}>
      <KeyboardAvoidingContainer>
        <ScrollView contentContainerStyle={[styles.content, { paddingBottom: 24 + bottom }]}>
          <View style={styles.introduction}>
            <AnimatedLabel accessibilityRole="header" style={styles.title}>
              {texts.headerTitle}
            </AnimatedLabel>
            <AnimatedLabel style={styles.description}>{texts.setUpDescription}</AnimatedLabel>
          </View>
          <CardField disabled label={texts.firstName} value={firstName} />
          <CardField disabled label={texts.lastName} value={lastName} />
          <CardField
            disabled
            label={texts.cardNumber}
            leftIcon={<PaymentBrandIcon creditCardType={type} paymentMethodType={paymentMethodType} />}
            value={cardNumberDisplayText(lastFour, CardNumberPlaceholder.star)}
          />
          <View>
            <CardFieldLabel error={isWrong} label={texts.expirationDate} />
            <View style={styles.date}>
              <View style={styles.part}>
                <CardField
                  accessibilityLabel={texts.month}
                  error={isWrong}
                  keyboardType="numeric"
                  maxLength={2}
                  onChangeText={(text) => hold({ month: text })}
                  placeholder="mm"
                  value={month}
                />
              </View>
              <AnimatedLabel style={styles.slash}>/</AnimatedLabel>
              <View style={styles.part}>
                <CardField
                  accessibilityLabel={texts.year}
                  error={isWrong}
                  keyboardType="numeric"
                  maxLength={4}
                  onChangeText={(text) => hold({ year: text })}
                  onSubmitEditing={save}
                  placeholder="yyyy"
                  value={year}
                />
              </View>
            </View>
          </View>
          <PrimaryButton buttonStyle={styles.button} onPress={save} text={strings.navbar.save} />
        </ScrollView>
      </KeyboardAvoidingContainer>
      <FullScreenLoader inProgress={isBusy || isSaving} />
    </PaymentScreen>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  content: { ...column, flexGrow: 1, gap: 20, paddingTop: 24, paddingHorizontal: 16 },
  introduction: { alignItems: 'center', gap: 4 },
  title: { fontSize: 20, fontWeight: '700', color: dark, textAlign: 'center' },
  description: { fontSize: 15, color: gray3, textAlign: 'center' },
  date: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  part: { flex: 1 },
  slash: { fontSize: 20, color: gray3 },
  button: { minHeight: 48, width: '100%', maxWidth: 343, alignSelf: 'center', marginTop: 'auto' },
});

import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { UnderlineTextInput } from '@/ui/inputs/search/UnderlineTextInput';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /** Without the dollar sign. */
  displayAmount: string;
  onChangeText: (text: string) => void;
  errorText?: string;
};

/** The input for the amount to pay. */
export const PaymentAmountInput = ({ displayAmount, onChangeText, errorText }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const title = allowTotalRedesign ? strings.paymentInfoXOL.confirmPaymentAmount : strings.makePayment.confirmAmount;
  return (
    <View style={styles.container}>
      <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
      <UnderlineTextInput
        accessibilityLabel={title}
        keyboardType="number-pad"
        onChangeText={onChangeText}
        style={[styles.input, !!errorText && styles.wrong]}
        value={strings.makePayment.dollar + displayAmount}
      />
      {!!errorText && <AnimatedLabel style={styles.error}>{errorText}</AnimatedLabel>}
    </View>
  );
};

const { dark, gray3, inputError } = colorTable.colors;

const styles = StyleSheet.create({
  container: { alignItems: 'center', gap: 8, paddingVertical: 16 },
  title: { fontSize: 15, color: gray3 },
  input: { width: '60%', minWidth: 200, paddingVertical: 8, fontSize: 40, textAlign: 'center', color: dark },
  wrong: { borderColor: inputError },
  error: { fontSize: 13, textAlign: 'center', color: inputError },
});

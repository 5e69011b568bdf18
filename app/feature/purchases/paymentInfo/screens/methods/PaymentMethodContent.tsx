import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { isCreditCard } from '@/feature/purchases/paymentInfo/cards';
import { PaymentMethodData } from '@/feature/purchases/paymentInfo/components/PaymentMethodData';
import { PaymentSlotToggle } from '@/feature/purchases/paymentInfo/screens/methods/PaymentSlotToggle';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.paymentInfoXOL;

type Props = {
  paymentMethod: StoredPaymentMethod;
  onOpenMenu: () => void;
  /** The last payment with it did. */
  paymentFailed?: boolean;
  /** Who isn't a member yet has no dues. */
  isProspect: boolean;
  onOneTimeCardToggle: () => void;
  onMembershipToggle: () => void;
};

/** A member's card or bank account, and what it pays for. */
export const PaymentMethodContent = ({
  paymentMethod,
  onOpenMenu,
  paymentFailed,
  isProspect,
  onOneTimeCardToggle,
  onMembershipToggle,
}: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { isCardOnFile = false, isPrimary } = paymentMethod;
  const isCard = isCreditCard(paymentMethod);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <PaymentMethodData onOpenMenu={onOpenMenu} paymentFailed={paymentFailed} paymentMethod={paymentMethod} />
      {(isCard || !isProspect) && (
        <View>
          <AnimatedLabel style={styles.label}>{allowTotalRedesign ? texts.labelInfo2 : texts.labelInfo}</AnimatedLabel>
          {isCard && (
            <PaymentSlotToggle
              description={texts.oneTimeDescription}
              isSelected={isCardOnFile}
              onPress={onOneTimeCardToggle}
              title={texts.oneTimeTitle}
            />
          )}
          {!isProspect && (
            <PaymentSlotToggle
              description={texts.membershipDescription}
              isKept
              isSelected={isPrimary}
              onPress={onMembershipToggle}
              title={texts.membershipTitle}
            />
          )}
        </View>
      )}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  content: { ...column, gap: 32, paddingTop: 40, paddingHorizontal: 16, paddingBottom: 32 },
  label: { marginBottom: 8, fontSize: 15, fontWeight: '700', color: colorTable.colors.dark },
});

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
  /** Whether the last payment with this method failed. */
  paymentFailed?: boolean;
  /** Whether the user is a guest, who has no membership dues. */
  isProspect: boolean;
  onOneTimeCardToggle: () => void;
  onMembershipToggle: () => void;
};

/** A member's card or bank account, with the payments that it is used for. */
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

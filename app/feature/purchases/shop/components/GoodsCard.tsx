import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { getTestID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  name: string;
  /** Opens the checkout. Missing in the checkout itself, where the card has no button. */
  onBuy?: () => void;
  buttonTitle?: string;
  children: ReactNode;
};

/** An item for sale: with an outline in the classic design, with a shadow in the redesign. */
export const GoodsCard = ({ name, onBuy, buttonTitle = strings.xolShopStrings.buy, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const Button = allowTotalRedesign ? XolStyledButton : PrimaryButton;
  return (
    <View style={[styles.card, allowTotalRedesign && styles.raised]}>
      <AnimatedLabel accessibilityRole="header" style={styles.name}>
        {name}
      </AnimatedLabel>
      {children}
      {onBuy && (
        // Groups the button with the item's name for screen readers, which would otherwise read a list of equal "Buy" buttons.
        <View accessibilityLabel={name} role="group" style={styles.foot}>
          <Button onPress={onBuy} testID={getTestID(name, 'buy')} text={buttonTitle.toUpperCase()} />
        </View>
      )}
    </View>
  );
};

const { dark, lightGray, white } = colorTable.colors;

const styles = StyleSheet.create({
  card: { gap: 6, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: lightGray, backgroundColor: white },
  raised: { borderRadius: 20, boxShadow: '0 2px 10px rgba(36, 31, 32, 0.1)' },
  name: { fontSize: 18, lineHeight: 24, fontWeight: 'bold', color: dark },
  foot: { flexDirection: 'row', marginTop: 10 },
});

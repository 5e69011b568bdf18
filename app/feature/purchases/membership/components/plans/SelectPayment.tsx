/*
 * Draws a row with a card icon and a link that calls `onPress`. The classic design ends the row
 * with an arrow. The redesign has another link text and icon, no arrow, and room for a message
 * below the link.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { getCardIcon } from '@/feature/purchases/paymentInfo/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { addSelectCreditCard, pleaseSelect } = strings.membershipPlanManagement;

type Props = {
  /**
   * Called by the link. The row around it has no press handler of its own.
   */
  onPress: () => void;
  /**
   * Passed on to the link only. The rest of the row looks the same when it is disabled.
   */
  disabled?: boolean;
  /** Says which kinds of payment method can be selected. */
  selectCardMessage?: string;
  /**
   * The divider is drawn unless the caller passes false.
   */
  showDivider?: boolean;
};

/** Shown until a payment method is selected. */
export const SelectPayment = ({ onPress, disabled, selectCardMessage, showDivider = true }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View>
      <View style={styles.row}>
        <Image source={getCardIcon('', allowTotalRedesign)} style={styles.card} />
        <View style={styles.wide}>
          <LinkButton
            disabled={disabled}
            linkButtonStyle={styles.link}
            onPress={onPress}
            text={allowTotalRedesign ? addSelectCreditCard : pleaseSelect}
            textStyle={styles.linkText}
          />
          {allowTotalRedesign && selectCardMessage && (
            <AnimatedLabel style={styles.message}>{selectCardMessage}</AnimatedLabel>
          )}
        </View>
        {!allowTotalRedesign && <ListRightArrow />}
      </View>
      {showDivider && <ListDivider />}
    </View>
  );
};

/**
 * The card needs 34 plus twice the padding of 8, which makes 50, so the minimum of 60 sets the
 * height of the row until the texts need more.
 */
const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  card: { width: 48, height: 34 },
  wide: { flex: 1, gap: 2 },
  link: { justifyContent: 'flex-start' },
  linkText: { fontSize: 16, fontWeight: 'bold' },
  message: { fontSize: 13, color: colorTable.colors.gray3 },
});

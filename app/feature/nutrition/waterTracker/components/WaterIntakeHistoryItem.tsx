import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { formatWaterAmount, type WaterUnit } from '@/feature/nutrition/waterTracker/waterAmounts';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { H6 } from '@/ui/text/Typography';

type Props = {
  label: string;
  /** In millilitres. */
  amount: number;
  unit: WaterUnit;
  onPress: () => void;
  disabled: boolean;
};

const { EDIT_WATER_BUTTON, WATER_HISTORY_VALUE } = TEST_ID.WATER_TRACKER;

export const WaterIntakeHistoryItem = ({ label, amount, unit, onPress, disabled }: Props) => {
  const text = formatWaterAmount(amount, unit);
  return (
    <View>
      <View style={styles.row}>
        <H6>{label}</H6>
        {disabled ? (
          <AnimatedLabel style={styles.amount} testID={getTestID(WATER_HISTORY_VALUE, text)}>
            {text}
          </AnimatedLabel>
        ) : (
          <Touchable
            accessibilityLabel={strings.waterTrackerStrings.edit(text)}
            onPress={onPress}
            style={styles.box}
            testID={getTestID(EDIT_WATER_BUTTON, text)}
          >
            <AnimatedLabel style={styles.amount}>{text}</AnimatedLabel>
          </Touchable>
        )}
      </View>
      <ListDivider />
    </View>
  );
};

const { dark, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 56,
    paddingHorizontal: 16,
  },
  box: { paddingVertical: 8, paddingHorizontal: 12, borderWidth: 1, borderRadius: 6, borderColor: lightGray },
  amount: { fontSize: 16, color: dark },
});

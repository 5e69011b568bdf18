import { Image, StyleSheet, View } from 'react-native';
import { getFractionStrings, isDecimalServing } from '@/common/nutrition/fractions';
import type { SampleServing } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { roundNutritionNum } from '@/common/units/units';
import { strings } from '@/core/strings/strings';
import { useBarcodeDarkModeTextStyle } from '@/feature/nutrition/mealTracker/screens/barcode/useBarcodeDarkModeTextStyle';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { name: string; serving: SampleServing; isSelected?: boolean; onPress: () => void };

/** A serving of a scanned food, to select it. */
export const ScannedItemSelect = ({ name, serving, isSelected = false, onPress }: Props) => {
  const tintColor = getButtonLinkTextColor(useTheme());
  const { name: unit, amount, calories } = serving;
  const { wholeNumber, fraction } = isDecimalServing(unit)
    ? { wholeNumber: String(amount), fraction: '' }
    : getFractionStrings(amount);
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ selected: isSelected, checked: isSelected }}
      aria-checked={isSelected}
      onPress={onPress}
      style={styles.row}
      testID={getTestID(TEST_ID.FOOD_BARCODE_SCANNER.FOOD_SELECT_ITEM, `${amount} ${unit}`)}
    >
      <View style={styles.texts}>
        <AnimatedLabel style={useBarcodeDarkModeTextStyle(styles.name)}>{name}</AnimatedLabel>
        <AnimatedLabel style={styles.serving}>
          {wholeNumber}
          {!!fraction && <AnimatedLabel style={styles.fraction}>{fraction}</AnimatedLabel>}
          {` ${unit} / ${roundNutritionNum(calories)} ${strings.mealTrackerStrings.caloriesShortenText}`}
        </AnimatedLabel>
      </View>
      {isSelected && <Image source={buttonIcons.checkmark} style={[styles.check, { tintColor }]} />}
    </Touchable>
  );
};

const { dark, gray } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: 16, paddingVertical: 8 },
  texts: { flex: 1 },
  name: { fontSize: 17, color: dark },
  serving: { fontSize: 13, color: gray },
  fraction: { fontSize: 18 },
  check: { width: 24, height: 24, marginLeft: 12 },
});

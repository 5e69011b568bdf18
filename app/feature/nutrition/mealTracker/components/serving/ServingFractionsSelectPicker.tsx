/*
 * Draws the current selection as two bubbles, followed by a caption. It only displays and reports:
 * the parent owns the selection, opens the matching list after a press and passes the new numbers
 * back in.
 */
import { StyleSheet, View } from 'react-native';
import { numberToFraction } from '@/common/nutrition/fractions';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { createServingStyle } from '@/feature/nutrition/mealTracker/components/serving/createServingStyle';
import type { ServingSelection } from '@/feature/nutrition/mealTracker/components/serving/servingSelection';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { useIsDark } from '@/ui/sheets/base/useIsDark';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { selectedData: ServingSelection; onIntegerPress: () => void; onDecimalPress: () => void };

/** The number of servings as two buttons. Each opens a list of values. */
export const ServingFractionsSelectPicker = ({ selectedData, onIntegerPress, onDecimalPress }: Props) => {
  // `useTheme` applies the function to the current theme, so the bubbles follow its link color.
  const { styles: serving } = useTheme(createServingStyle);
  const isDark = useIsDark();
  const { integer, decimal } = selectedData;
  const { modalSelectTitle, lastColumnTitle } = strings.mealTrackerStrings.servingPicker;
  const { INTEGER, FRACTION } = TEST_ID.SERVING_FRACTIONS_SELECT_PICKER;
  // A part that is 0 appears as "-", like the first row of its list. With 0 and 0.33 servings, the
  // bubbles show "-" and "⅓".
  const wholeText = integer ? String(integer) : '-';
  // The label is the closest fraction, so 0.2 appears as "¼" although the selection keeps 0.2.
  const fractionText = decimal ? numberToFraction(decimal).label : '-';
  // The accessibility labels join the title of the list and the value, as in "Select fraction: ¼",
  // because the value alone wouldn't tell which part it is.
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityLabel={`${modalSelectTitle.integer}: ${wholeText}`}
        onPress={onIntegerPress}
        style={[serving.largeBubble, styles.column]}
        testID={getTestID(INTEGER)}
      >
        <AnimatedLabel numberOfLines={1} style={serving.largeText}>
          {wholeText}
        </AnimatedLabel>
      </Touchable>
      <Touchable
        accessibilityLabel={`${modalSelectTitle.decimal}: ${fractionText}`}
        onPress={onDecimalPress}
        style={[serving.largeBubble, styles.column]}
        testID={getTestID(FRACTION)}
      >
        <AnimatedLabel numberOfLines={1} style={serving.largeFractionText}>
          {fractionText}
        </AnimatedLabel>
      </Touchable>
      <AnimatedLabel numberOfLines={1} style={[styles.column, styles.title, { color: isDark ? white : dark }]}>
        {lastColumnTitle}
      </AnimatedLabel>
    </View>
  );
};

const { dark, white } = colorTable.colors;

/**
 * `flex: 1` gives both bubbles and the caption a third of the width each, after the gaps.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  column: { flex: 1 },
  title: { fontSize: 17 },
});

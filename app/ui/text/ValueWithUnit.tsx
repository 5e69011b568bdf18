import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { TEST_ID } from '@/ui/kit/testID/testID';
import Label from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';

type Props = {
  /** One value with its unit, or a list with a part for each unit: 1 and 30 with "h" and "min". */
  value?: string | number | readonly (string | number)[];
  unit: string | readonly string[];
  /** Uses the light colour, for a value on a dark background. */
  isImprovement?: boolean;
  valueStyles?: StyleProp<TextStyle>;
  unitStyles?: StyleProp<TextStyle>;
  /** Uses the narrow font for numbers in the classic look. */
  withNumericLabel?: boolean;
};

const { VALUE, UNIT } = TEST_ID.VALUE_WITH_UNIT;
const { light, dark } = colorTable.summary;

/** A large value with a small, raised unit beside it. If the unit is a colon, it is drawn between the numbers. */
export const ValueWithUnit = ({
  value = '',
  unit,
  isImprovement = false,
  valueStyles,
  unitStyles,
  withNumericLabel = false,
}: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const Text = withNumericLabel && !allowTotalRedesign ? NumericLabel : Label;
  const color = { color: isImprovement ? light : dark };
  const values = [value].flat();
  const units = [unit].flat();
  const isSingle = !Array.isArray(value);
  return (
    <View style={styles.row}>
      {values.map((part, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: only its position identifies a part
        <View key={index} style={styles.part}>
          <Text numberOfLines={1} style={[styles.value, color, valueStyles]} testID={isSingle ? VALUE : undefined}>
            {part}
          </Text>
          {!!units[index] && (
            <Text
              numberOfLines={1}
              style={[styles.unit, color, unitStyles, units[index] === ':' && styles.colon]}
              testID={isSingle ? UNIT : undefined}
            >
              {units[index]}
            </Text>
          )}
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  part: { flexDirection: 'row', marginRight: 2 },
  value: { fontSize: 26, fontWeight: '800' },
  unit: { marginLeft: 2, paddingTop: 3, fontSize: 10 },
  colon: { alignSelf: 'center', marginLeft: 2, paddingTop: 0, fontSize: 18 },
});

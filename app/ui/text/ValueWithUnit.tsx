import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { TEST_ID } from '@/ui/kit/testID/testID';
import Label from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';

type Props = {
  /** One value with its unit, or as many parts as there are units: 1 and 30 with "h" and "min". */
  value?: string | number | readonly (string | number)[];
  unit: string | readonly string[];
  /** In the light colour, for dark grounds. */
  isImprovement?: boolean;
  valueStyles?: StyleProp<TextStyle>;
  unitStyles?: StyleProp<TextStyle>;
  /** In the narrow family of figures, which the classic look has. */
  withNumericLabel?: boolean;
};

const { VALUE, UNIT } = TEST_ID.VALUE_WITH_UNIT;
const { light, dark } = colorTable.summary;

/** A large value with its unit raised beside it. A colon stands between the numbers that it divides. */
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
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts are known by their places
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

import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { unitsShort } from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { convertValue, nameOf, titleOf } from '@/feature/progress/fms/scores';
import type { FmsEditing, FmsExerciseDef, FmsScore, FmsSide } from '@/feature/progress/fms/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { test: FmsExerciseDef; side: FmsSide; value?: FmsScore; editing?: FmsEditing };

const { addScore, noScore, sides } = strings.fms;

/** One score of a test, with a field or button while it is edited. */
export const SingleControl = ({ test, side, value, editing }: Props) => {
  const { name, format, input } = test;
  const { unitBodystats } = useAppSelector(unitsShort);
  const { color: linkColor } = useTheme().buttons.link.text;
  const title = titleOf(test, side);
  const isEmpty = value === undefined;
  return (
    <View style={styles.control}>
      {format === 'double' && <AnimatedLabel style={styles.side}>{sides[side]}</AnimatedLabel>}
      {input === 'length' ? (
        <View style={styles.length}>
          {editing ? (
            <StyledTextInput
              accessibilityLabel={title}
              autoCapitalize="none"
              keyboardType="decimal-pad"
              onChangeText={(text) => {
                if (/^\d*[.,]?\d*$/.test(text)) editing.change(name, { [side]: text });
              }}
              selectTextOnFocus
              style={styles.input}
              value={convertValue(test, value)}
            />
          ) : (
            <AnimatedLabel style={styles.measured}>{convertValue(test, value)}</AnimatedLabel>
          )}
          <AnimatedLabel style={styles.unit}>{(editing || !isEmpty) && unitBodystats}</AnimatedLabel>
        </View>
      ) : editing ? (
        <Touchable
          accessibilityLabel={`${title}, ${nameOf(test, value) || addScore}`}
          onPress={() => editing.pickScore(test, side)}
          style={[styles.score, styles.pressable]}
        >
          <AnimatedLabel style={[styles.value, isEmpty && { fontSize: 16, color: linkColor }]}>
            {isEmpty ? addScore : convertValue(test, value)}
          </AnimatedLabel>
        </Touchable>
      ) : (
        <View accessible aria-label={`${title}, ${nameOf(test, value) || noScore}`} role="img" style={styles.score}>
          <AnimatedLabel style={styles.value}>{convertValue(test, value)}</AnimatedLabel>
        </View>
      )}
    </View>
  );
};

const { dark, gray3, gray5, listSeparatorColor, orangeText } = colorTable.colors;

const styles = StyleSheet.create({
  control: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 8, minHeight: 44 },
  side: { fontSize: 13, color: orangeText },
  score: { width: 56, height: 40, alignItems: 'center', justifyContent: 'center' },
  pressable: { borderRadius: 8, backgroundColor: gray5 },
  value: { fontSize: 18, color: dark },
  length: { width: 104, flexDirection: 'row', alignItems: 'center', gap: 4 },
  input: {
    flex: 1,
    minWidth: 0,
    height: 40,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: listSeparatorColor,
    fontSize: 18,
    textAlign: 'right',
    color: dark,
  },
  measured: { flex: 1, fontSize: 18, textAlign: 'right', color: dark },
  unit: { minWidth: 20, fontSize: 14, color: gray3 },
});

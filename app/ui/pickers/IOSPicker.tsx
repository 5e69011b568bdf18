import { useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { PickerChoice, PickerUnit, PickerValue } from '@/ui/pickers/types';
import { Wheel } from '@/ui/sheets/list/Wheel';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { DarkGround } from '@/ui/text/DarkGround';

type Props<Value extends PickerValue> = {
  name?: string;
  data: readonly PickerChoice<Value>[];
  /** The selected value when the wheel appears. */
  defaultValue: Value | null;
  unit?: PickerUnit;
  onChange: (value: Value) => void;
};

/** A wheel with the options. The unit is shown beside it. */
export const IOSPicker = <Value extends PickerValue>({ name, data, defaultValue, unit, onChange }: Props<Value>) => {
  const isDark = useContext(DarkGround);
  const [index, setIndex] = useState(() =>
    Math.max(
      data.findIndex(({ value }) => value === defaultValue),
      0,
    ),
  );
  // Only the first option has a singular unit, such as "1 week". This assumes that no other option has the value 1.
  const unitName = index === 0 ? unit?.singular : unit?.plural;
  return (
    <View>
      <Wheel
        index={index}
        name={name}
        onChange={(next) => {
          setIndex(next);
          onChange(data[next].value);
        }}
        rows={data}
      />
      {!!unit?.singular && !!unit.plural && !!data.length && (
        <View pointerEvents="none" style={styles.unit}>
          <AnimatedLabel style={[styles.text, isDark && styles.dark]}>{unitName}</AnimatedLabel>
        </View>
      )}
    </View>
  );
};

const { dark, white } = colorTable.colors;
const styles = StyleSheet.create({
  unit: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: '55%',
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { fontSize: 20, color: dark },
  dark: { color: white },
});

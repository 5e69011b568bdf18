import { StyleSheet, View } from 'react-native';
import { Wheel, type WheelRow } from '@/ui/sheets/list/Wheel';

export type PickerColumn<Value> = { field: string; name?: string; data: readonly (WheelRow & { value: Value })[] };

type Indexes = Record<string, number | undefined>;

type Props = {
  data: readonly PickerColumn<unknown>[];
  /** The row that is in the middle of each wheel: the first, where nothing is said. */
  selectedData: Indexes;
  /** Is given the row of each wheel whenever one of them is turned. */
  onChange: (newData: Indexes) => void;
};

/** Wheels side by side, one for each column. */
export const QMMultiPicker = ({ data, selectedData, onChange }: Props) => {
  const report = (turned: string, index: number) =>
    onChange(
      Object.fromEntries(data.map(({ field }) => [field, field === turned ? index : (selectedData[field] ?? 0)])),
    );
  return (
    <View style={styles.wheels}>
      {data.map(({ field, name, data: rows }) => (
        <View key={field} style={styles.wheel}>
          <Wheel index={selectedData[field]} name={name} onChange={(index) => report(field, index)} rows={rows} />
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ wheels: { flex: 1, flexDirection: 'row' }, wheel: { flex: 1 } });

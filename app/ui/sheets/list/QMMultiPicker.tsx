import { StyleSheet, View } from 'react-native';
import { Wheel, type WheelRow } from '@/ui/sheets/list/Wheel';

export type PickerColumn<Value> = { field: string; name?: string; data: readonly (WheelRow & { value: Value })[] };

type Indexes = Record<string, number | undefined>;

type Props = {
  data: readonly PickerColumn<unknown>[];
  /** The index of the selected row in each wheel. The default is the first row. */
  selectedData: Indexes;
  /** Called with the selected index of every wheel whenever one of them turns. */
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

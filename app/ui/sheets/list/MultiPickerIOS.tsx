import { StyleSheet, View } from 'react-native';
import { type PickerColumn, QMMultiPicker } from '@/ui/sheets/list/QMMultiPicker';

/** The selected value of each column, by the column's `field`. */
type Selection<Value> = Record<string, Value | null | undefined>;

type Props<Value> = {
  data: readonly PickerColumn<Value>[];
  selectedData: Selection<Value>;
  onChange?: (selection: Selection<Value>) => void;
};

/** Selects a value that has several parts, with one wheel for each part. */
export const MultiPickerIOS = <Value,>({ data, selectedData, onChange }: Props<Value>) => {
  /**
   * Converts the selected value of each column with `find`, for example to its index. Leaves out columns without a selected
   * value.
   */
  const translate = <From, To>(
    selection: Record<string, From | null | undefined>,
    find: (rows: PickerColumn<Value>['data'], chosen: From) => To,
  ) =>
    Object.fromEntries(
      data.flatMap(({ field, data: rows }) => {
        const chosen = selection[field];
        return chosen == null ? [] : [[field, find(rows, chosen)]];
      }),
    );
  return (
    <View style={styles.container}>
      <QMMultiPicker
        data={data}
        onChange={(newData) => onChange?.(translate(newData, (rows, index) => rows[index]?.value))}
        selectedData={translate(selectedData, (rows, value) => {
          const index = rows.findLastIndex((row) => row.value === value);
          return index < 0 ? undefined : index;
        })}
      />
    </View>
  );
};

const styles = StyleSheet.create({ container: { height: 216 } });

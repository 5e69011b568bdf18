import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { selectableItemImages } from '@/ui/list/images';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

export const SHEET_ITEM_HEIGHT = 55;

/** The fields that every row of a list sheet has. */
export type RowInfo = { id: string | number; disable?: boolean };

type Props<Row extends RowInfo> = {
  rowInfo: Row;
  selected: boolean;
  renderRow: (row: Row) => ReactNode;
  onPressRow: (id: Row['id']) => void;
};

export const SelectableRow = <Row extends RowInfo>({ rowInfo, selected, renderRow, onPressRow }: Props<Row>) => {
  const tintColor = getButtonLinkTextColor(useTheme());
  const { id, disable = false } = rowInfo;
  return (
    <Touchable
      accessibilityRole="checkbox"
      aria-checked={selected}
      disabled={disable}
      onPress={() => onPressRow(id)}
      style={styles.row}
    >
      <View style={styles.info}>{renderRow(rowInfo)}</View>
      <View style={styles.tick}>
        {selected && (
          <Image
            resizeMode="contain"
            source={selectableItemImages.checked}
            style={[styles.image, { tintColor }, disable && styles.disabled]}
          />
        )}
      </View>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: SHEET_ITEM_HEIGHT },
  info: { flex: 5 },
  tick: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  image: { width: 22, height: 22, marginLeft: 12 },
  disabled: { opacity: 0.5 },
});

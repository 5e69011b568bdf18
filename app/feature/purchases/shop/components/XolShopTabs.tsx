/*
 * Draws a row of equally wide tabs from a list of titles and values. It keeps no selection of its
 * own: a press goes to `onChange`, and the parent passes the new value back as `selected`, which
 * is compared with `===`.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { column } from '@/ui/screen/screenSize';
import type { TabsProps } from '@/ui/tabs/Tabs';
import { TabsItem } from '@/ui/tabs/TabsItem';

/** Tabs that share the full width. */
export const XolShopTabs = <Value,>({
  data,
  selected,
  onChange,
  backgroundColor = colorTable.colors.lightGray4,
  disabled,
}: TabsProps<Value>) => (
  <View style={{ backgroundColor }}>
    <View accessibilityRole="tablist" style={styles.row}>
      {data.map(({ title, value }) => (
        <View key={`${title} ${value}`} style={styles.tab}>
          <TabsItem disabled={disabled} onPress={onChange} selected={value === selected} title={title} value={value} />
        </View>
      ))}
    </View>
  </View>
);

/**
 * `flex: 1` divides the row evenly, whatever the length of the titles.
 */
const styles = StyleSheet.create({ row: { ...column, flexDirection: 'row', height: 48 }, tab: { flex: 1 } });

import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { system } from '@/platform/system/system';

type Props = { color?: string; thickness: number; left?: number; right?: number };

/** The base of all dividers: a line inside a view that is as wide as the list. */
export const Line = ({ color = colorTable.colors.listSeparatorColor, thickness, left, right }: Props) => (
  <View style={{ width: '100%', paddingLeft: left, paddingRight: right, paddingBottom: belowLine }}>
    {/* The screen can't draw a line that is thinner than one pixel. */}
    <View style={{ height: Math.max(thickness, StyleSheet.hairlineWidth), backgroundColor: color }} />
  </View>
);

/** On Android the line is drawn one pixel higher, because the next row covers the lowest pixel of a divider. */
const belowLine = system.isAndroid ? StyleSheet.hairlineWidth : 0;
/** The height of a divider with the thinnest possible line. */
export const THIN_LINE = StyleSheet.hairlineWidth + belowLine;

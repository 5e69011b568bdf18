import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { system } from '@/platform/system/system';

type Props = { color?: string; thickness: number; left?: number; right?: number };

/** The line that dividers are made of, in a strip as wide as the list. */
export const Line = ({ color = colorTable.colors.listSeparatorColor, thickness, left, right }: Props) => (
  <View style={{ width: '100%', paddingLeft: left, paddingRight: right, paddingBottom: belowLine }}>
    {/* A line thinner than one of the screen's dots would not be drawn. */}
    <View style={{ height: Math.max(thickness, StyleSheet.hairlineWidth), backgroundColor: color }} />
  </View>
);

/** Android lets the row below cover a line that ends with its strip. */
const belowLine = system.isAndroid ? StyleSheet.hairlineWidth : 0;
/** The height of the thinnest line's strip. */
export const THIN_LINE = StyleSheet.hairlineWidth + belowLine;

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { colorTable } from '@/common/theme/colorTable';

const WIDTH = 96;
const HEIGHT = 110;
/** The path of a hexagon with one corner at the top, one at the bottom, and slightly rounded corners. */
const OUTLINE =
  'M43.9 1.1Q48-1.1 52.1 1.1L91.9 24.6Q96 27 96 31.8V78.2Q96 83 91.9 85.4L52.1 108.9Q48 111.1 43.9 108.9L4.1 85.4Q0 83 0 78.2V31.8Q0 27 4.1 24.6Z';

type Props = { width?: number; height?: number; children?: ReactNode };

export const Hexagon = ({ width = WIDTH, height = HEIGHT, children }: Props) => (
  <View style={[styles.box, { width, height }]}>
    <Svg
      height={height}
      preserveAspectRatio="none"
      style={StyleSheet.absoluteFill}
      viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
      width={width}
    >
      <Path d={OUTLINE} fill={colorTable.colors.red3} />
    </Svg>
    {children}
  </View>
);

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });

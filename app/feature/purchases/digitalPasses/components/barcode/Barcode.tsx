/*
 * Turns the widths from `encodeCode128` into one SVG path and stretches it to the container. The
 * drawing is one unit high and as many units wide as the code has modules, so
 * `preserveAspectRatio` must be `none` for the bars to fill both directions.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { colors } from '@/common/theme/colors';
import { encodeCode128 } from '@/feature/purchases/digitalPasses/components/barcode/code128';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  value: string;
  /** The text below the bars. */
  text?: string;
  /** The height of the bars. */
  height: number;
};

/** A CODE128 barcode as wide as its container. Scanners need the white space around it. */
export const Barcode = ({ value, text, height }: Props) => {
  const { bars, width } = useMemo(() => {
    let x = 0;
    let path = '';
    encodeCode128(value).forEach((size, index) => {
      // Even indexes are bars, odd ones are gaps that only move `x`. Widths 2, 1, 1 give `M0
      // 0h2v1h-2zM3 0h1v1h-1z` and a total of 4.
      if (index % 2 === 0) path += `M${x} 0h${size}v1h-${size}z`;
      x += size;
    });
    return { bars: path, width: x };
  }, [value]);
  return (
    <View accessibilityLabel={text} accessible role="img" style={styles.code}>
      <Svg height={height} preserveAspectRatio="none" viewBox={`0 0 ${width} 1`} width="100%">
        <Path d={bars} fill={colors.black} />
      </Svg>
      {!!text && <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>}
    </View>
  );
};

const styles = StyleSheet.create({
  code: { width: '100%', alignItems: 'center', gap: 8, padding: 16, backgroundColor: colors.white },
  text: { fontSize: 16, letterSpacing: 3, color: colors.black },
});

import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const SIDE = 295;
const RADIUS = 16;
const { dark, white } = colorTable.colors;

/** Darkens the camera image around the area for the barcode. */
export const SVGBarcodeFrame = () => {
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const left = width / 2 - SIDE / 2;
  const top = height * 0.4 - SIDE / 2;
  const straight = SIDE - 2 * RADIUS;
  const turn = (x: number, y: number) => `a${RADIUS} ${RADIUS} 0 0 1 ${x * RADIUS} ${y * RADIUS}`;
  const hole = `M${left + RADIUS} ${top}h${straight}${turn(1, 1)}v${straight}${turn(-1, 1)}h${-straight}${turn(-1, -1)}v${-straight}${turn(1, -1)}z`;
  return (
    <View onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)} style={styles.frame}>
      {width > 0 && (
        <>
          <Svg height={height} width={width}>
            <Path d={`M0 0h${width}v${height}h${-width}z${hole}`} fill={dark} fillOpacity={0.6} fillRule="evenodd" />
            <Rect fill="none" height={SIDE} rx={RADIUS} stroke={white} strokeWidth={4} width={SIDE} x={left} y={top} />
          </Svg>
          <AnimatedLabel style={[styles.hint, { top: top + SIDE + 16 }]}>
            {strings.mealTrackerStrings.barcode.scan}
          </AnimatedLabel>
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  hint: { position: 'absolute', left: 32, right: 32, fontSize: 15, textAlign: 'center', color: white },
});

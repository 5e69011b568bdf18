import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { AnimatedBox, scale } from '@/ui/dialogs/AnimatedBox';
import { CircularIndicator } from '@/ui/loading/CircularIndicator';

type Props = {
  /** The whole list is loading. */
  refreshing?: boolean;
  /** More rows are loading at the bottom of the list. */
  refreshingDown?: boolean;
  refreshingUp?: boolean;
  refreshingRight?: boolean;
};

/** Shows a loading indicator over a list, at the place where rows are loading. The list can still be used. */
export const ProgressLayoutOverlay = ({
  refreshing = false,
  refreshingDown = false,
  refreshingUp = false,
  refreshingRight = false,
}: Props) => {
  const { accentColor } = useTheme();
  const [top, setTop] = useState(16);
  const indicator = (visible: boolean, place: ViewStyle) => (
    <AnimatedBox duration={400} style={[styles.indicator, place]} styleBuilder={scale} visible={visible}>
      <CircularIndicator color={accentColor} />
    </AnimatedBox>
  );
  return (
    <View onLayout={({ nativeEvent }) => setTop((nativeEvent.layout.height - 40) / 2)} style={styles.overlay}>
      {indicator(refreshing, { top })}
      {indicator(refreshingDown, { bottom: 16 })}
      {indicator(refreshingUp, { top: 16 })}
      {indicator(refreshingRight, { right: 16 })}
    </View>
  );
};

const styles = StyleSheet.create({
  // Centres all indicators that have no position of their own.
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  indicator: { position: 'absolute' },
});

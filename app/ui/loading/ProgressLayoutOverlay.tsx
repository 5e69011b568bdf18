import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { AnimatedBox, scale } from '@/ui/dialogs/AnimatedBox';
import { CircularIndicator } from '@/ui/loading/CircularIndicator';

type Props = {
  /** All of it is being loaded. */
  refreshing?: boolean;
  /** More is being loaded at that end. */
  refreshingDown?: boolean;
  refreshingUp?: boolean;
  refreshingRight?: boolean;
};

/** Lies over a list and tells what of it is being loaded. The list stays usable. */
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
  // Centres the indicators wherever they name no edge of their own.
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  indicator: { position: 'absolute' },
});

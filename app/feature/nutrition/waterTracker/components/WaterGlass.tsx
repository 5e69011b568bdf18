import { useEffect, useState } from 'react';
import { Animated, Easing, Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { waterTrackerImages } from '@/feature/nutrition/waterTracker/images';
import { formatWaterAmount, type WaterUnit } from '@/feature/nutrition/waterTracker/waterAmounts';
import { useAnnouncement } from '@/platform/screenReader/useAnnouncement';
import { animate } from '@/ui/kit/motion/animate';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const SIZE = 260;
const WATER = 250;
/** The amount in millilitres at which the glass is full. */
const FULL = 2500;
/** The minimum fill level, so that there is always water behind the number. */
const LEAST = 0.55;

/** The day's amount, shown on a glass of water. The number and the water level are animated when the amount changes. */
export const WaterGlass = ({ amount, unit }: { amount: number; unit: WaterUnit }) => {
  const [progress] = useState(() => new Animated.Value(amount));
  const [shown, setShown] = useState(amount);
  useEffect(() => {
    const listener = progress.addListener(({ value }) => setShown(value));
    return () => progress.removeListener(listener);
  }, [progress]);
  useEffect(() => {
    const rise = animate(progress, {
      toValue: amount,
      duration: 600,
      easing: Easing.out(Easing.quad),
      useNativeDriver: false,
    });
    rise.start();
    return () => rise.stop();
  }, [amount, progress]);
  useAnnouncement(formatWaterAmount(amount, unit));
  const level = LEAST + (1 - LEAST) * Math.min(shown / FULL, 1);
  return (
    <View style={styles.glass}>
      <Image
        source={waterTrackerImages.waterLevel}
        style={[styles.water, { transform: [{ translateY: WATER * (1 - level) }] }]}
      />
      <AnimatedLabel accessibilityLiveRegion="polite" style={styles.amount}>
        {formatWaterAmount(shown, unit)}
      </AnimatedLabel>
    </View>
  );
};

const { blue2, white } = colorTable.colors;

const styles = StyleSheet.create({
  glass: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 5,
    borderColor: blue2,
    backgroundColor: white,
    alignItems: 'center',
    overflow: 'hidden',
  },
  water: { position: 'absolute', width: WATER, height: WATER },
  amount: { marginTop: 152, fontSize: 34, fontWeight: '700', color: white },
});

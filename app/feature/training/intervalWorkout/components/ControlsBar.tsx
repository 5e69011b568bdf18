import { useEffect, useState } from 'react';
import { Animated, Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { intervalImages } from '@/feature/training/intervalWorkout/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { animate } from '@/ui/kit/motion/animate';
import { SoundCueVolumeRange } from '@/ui/slider/SoundCueVolumeRange';

const WIDTH = 100;
const OVERLAP = 100;

/** Controls the volume of the voice. A press on the button opens the slider. */
export const ControlsBar = ({ disabled = false }: { disabled?: boolean }) => {
  const [isOpen, setOpen] = useState(false);
  const [isDrawn, setDrawn] = useState(false);
  const [width] = useState(() => new Animated.Value(0));
  const [opacity] = useState(() => new Animated.Value(0));
  if (disabled && isOpen) setOpen(false);
  if (isOpen && !isDrawn) setDrawn(true);

  useEffect(() => {
    const grow = animate(width, { toValue: isOpen ? WIDTH : 0, duration: 300, useNativeDriver: false });
    const appear = animate(opacity, { toValue: Number(isOpen), duration: 300, useNativeDriver: false });
    const both = Animated.stagger(OVERLAP, isOpen ? [grow, appear] : [appear, grow]);
    both.start(({ finished }) => finished && !isOpen && setDrawn(false));
    return () => both.stop();
  }, [isOpen, opacity, width]);

  return (
    <View style={styles.bar}>
      <Touchable
        accessibilityLabel="Volume of the voice"
        aria-expanded={isOpen}
        disabled={disabled}
        hitSlop={8}
        onPress={() => setOpen(!isOpen)}
      >
        <Image source={intervalImages.voiceCues} style={[styles.icon, disabled && styles.disabled]} />
      </Touchable>
      <Animated.View style={{ width, opacity, overflow: 'hidden' }}>
        {isDrawn && (
          <View style={styles.volume}>
            <SoundCueVolumeRange rangeSliderProps={{ thumbSize: 8, trackHeight: 3, thumbStyles: styles.thumb }} />
          </View>
        )}
      </Animated.View>
    </View>
  );
};

const { photoWithOpacity, white, whiteDisabled } = colorTable.colors;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    minHeight: 40,
    paddingHorizontal: 8,
    borderRadius: 20,
    backgroundColor: photoWithOpacity,
  },
  icon: { width: 24, height: 24, tintColor: white },
  disabled: { tintColor: whiteDisabled },
  volume: { width: WIDTH, paddingHorizontal: 8 },
  thumb: { backgroundColor: white },
});

import { useRef, useState } from 'react';
import { Animated, Easing, type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { asButton } from '@/ui/buttons/asButton';
import { Icon } from '@/ui/images/icon/Icon';
import { animate } from '@/ui/kit/motion/animate';
import { getButtonColor, getButtonTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const WIDTH = 250;
const KNOB = 36;
/** The first and last position of the knob, in points. */
const START = 5;
const END = 204;

/** A lock that opens when the user drags the knob to the end. With a screen reader or a keyboard, it is a button. */
export const LockedTimerTrackerPanel = ({ onUnlock }: { onUnlock: () => void }) => {
  const theme = useTheme();
  const [offset] = useState(() => new Animated.Value(START));
  const [done] = useState(() => new Animated.Value(0));
  const [isUnlocking, setUnlocking] = useState(false);
  const touched = useRef(0);

  const unlock = () => {
    if (isUnlocking) return;
    setUnlocking(true);
    offset.setValue(END);
    animate(done, { toValue: 1, duration: 500, easing: Easing.linear, useNativeDriver: true }).start(() => onUnlock());
  };
  const travelOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageX - touched.current;
  const drag = (event: GestureResponderEvent) => {
    const travel = travelOf(event);
    if (travel >= END) unlock();
    else if (!isUnlocking) offset.setValue(Math.max(travel, START));
  };
  const letGo = () => {
    if (!isUnlocking) offset.setValue(START);
  };
  return (
    <View
      {...asButton(unlock)}
      aria-label={strings.cardio.controls.unlock}
      onResponderGrant={({ nativeEvent }) => {
        touched.current = nativeEvent.pageX;
      }}
      onResponderMove={drag}
      onResponderRelease={letGo}
      onResponderTerminate={letGo}
      onResponderTerminationRequest={() => false}
      onStartShouldSetResponder={() => true}
      style={[styles.track, { backgroundColor: getButtonColor(theme) }]}
    >
      <AnimatedLabel allowFontScaling={false} style={[styles.text, { color: getButtonTextColor(theme) }]}>
        {isUnlocking ? strings.dialogs.done : strings.cardio.swipeToUnlockNew}
      </AnimatedLabel>
      <Animated.View style={[styles.knob, { transform: [{ translateX: offset }] }]}>
        <Animated.View style={[styles.glyph, { opacity: Animated.subtract(1, done) }]}>
          <Icon color={dark} icon={icons.farChevronRight} size={18} />
        </Animated.View>
        <Animated.View style={[styles.glyph, { opacity: done }]}>
          <Icon color={dark} icon={icons.farCheck} size={18} />
        </Animated.View>
      </Animated.View>
    </View>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  track: { justifyContent: 'center', width: WIDTH, height: 48, borderRadius: 24, userSelect: 'none' },
  text: { paddingLeft: KNOB, fontSize: 16, fontWeight: '700', textAlign: 'center' },
  knob: {
    position: 'absolute',
    left: 0,
    width: KNOB,
    height: KNOB,
    borderRadius: KNOB / 2,
    backgroundColor: white,
    pointerEvents: 'none',
  },
  glyph: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});

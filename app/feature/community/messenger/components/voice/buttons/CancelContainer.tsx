import { Animated, Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { STATE_FLAG, useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { messengerImages } from '@/ui/video/images';

/** A hint that follows the finger to the place where the recording is cancelled. */
export const CancelContainer = ({ positionXY }: { positionXY: Animated.ValueXY }) => {
  const isShown = useGetVoiceMessageStore(({ state, isLocked }) => state === STATE_FLAG.RECORDING && !isLocked);
  if (!isShown) return null;
  const translateX = positionXY.x.interpolate({
    inputRange: [-125, 0],
    outputRange: [-250, -200],
    extrapolate: 'clamp',
  });
  return (
    <Animated.View style={[styles.hint, { transform: [{ translateX }] }]}>
      <Image source={messengerImages.pointer} style={styles.pointer} />
      <AnimatedLabel numberOfLines={1} style={styles.text}>
        {strings.messenger.voiceMessage.slideToCancel}
      </AnimatedLabel>
    </Animated.View>
  );
};

const { gray } = colorTable.colors;

const styles = StyleSheet.create({
  hint: {
    position: 'absolute',
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    width: 200,
    height: 28,
    pointerEvents: 'none',
  },
  pointer: { width: 16, height: 16, tintColor: gray, transform: [{ rotate: '-90deg' }] },
  text: { flex: 1, fontSize: 21, color: gray },
});

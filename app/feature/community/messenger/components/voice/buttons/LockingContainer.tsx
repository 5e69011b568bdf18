import { Animated, Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { STATE_FLAG, useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { messengerImages } from '@/ui/video/images';

/** Shows where to drag the button so that the recording continues without the finger. */
export const LockingContainer = ({ positionXY }: { positionXY: Animated.ValueXY }) => {
  const isRunning = useGetVoiceMessageStore(({ state }) => state === STATE_FLAG.RECORDING);
  const isLocked = useGetVoiceMessageStore((store) => store.isLocked);
  if (!isRunning) return null;
  if (isLocked) {
    return (
      <View style={[styles.ground, styles.badge]}>
        <Image source={messengerImages.locked} style={styles.icon} />
      </View>
    );
  }
  const between = (held: number, locked: number) =>
    positionXY.y.interpolate({ inputRange: [-125, 0], outputRange: [locked, held], extrapolate: 'clamp' });
  return (
    <View style={[styles.ground, styles.pill]}>
      <Animated.View style={[styles.icons, { transform: [{ translateY: between(0, -80) }] }]}>
        <View style={styles.icon}>
          <Animated.Image
            source={messengerImages.unlocked}
            style={[styles.icon, styles.layer, { opacity: between(1, 0) }]}
          />
          <Animated.Image
            source={messengerImages.locked}
            style={[styles.icon, styles.layer, { opacity: between(0, 1) }]}
          />
        </View>
        <Image source={messengerImages.pointer} style={styles.pointer} />
      </Animated.View>
    </View>
  );
};

const { dark, grayAluminium } = colorTable.colors;

const styles = StyleSheet.create({
  ground: {
    position: 'absolute',
    alignSelf: 'center',
    alignItems: 'center',
    width: 36,
    borderRadius: 18,
    backgroundColor: '#FFFFFFE6',
    boxShadow: '0 1px 6px #00000033',
    pointerEvents: 'none',
  },
  badge: { bottom: 155, justifyContent: 'center', height: 36 },
  pill: { bottom: 60, justifyContent: 'flex-end', height: 125 },
  icons: { alignItems: 'center', paddingBottom: 4 },
  icon: { width: 20, height: 20, tintColor: dark },
  layer: { position: 'absolute' },
  pointer: { width: 16, height: 16, tintColor: grayAluminium },
});

import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { animate } from '@/ui/kit/motion/animate';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { column } from '@/ui/screen/screenSize';

type Props = { isOpened: boolean; close: () => void; children: ReactNode };

/**
 * Shows a list that grows from the lower edge of its parent, and shrinks when it closes. A press outside the list closes it.
 */
export const MentionRenderer = ({ isOpened, close, children }: Props) => {
  const [progress] = useState(() => new Animated.Value(0.1));
  const [isShown, setShown] = useState(false);
  if (isOpened && !isShown) setShown(true);
  useEffect(() => {
    const easing = isOpened ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic);
    animate(progress, { toValue: Number(isOpened), duration: 200, easing, useNativeDriver: true }).start(
      ({ finished }) => finished && setShown(isOpened),
    );
  }, [isOpened, progress]);
  if (!isShown) return null;
  return (
    <View pointerEvents="box-none" style={styles.area}>
      {isOpened && (
        <>
          <BackHardwareHandler
            onBack={() => {
              close();
              return true;
            }}
          />
          <View onResponderGrant={close} onStartShouldSetResponder={() => true} style={StyleSheet.absoluteFill} />
        </>
      )}
      <Animated.View style={[styles.list, { transform: [{ scale: progress }] }]}>{children}</Animated.View>
    </View>
  );
};

const { black, white } = colorTable.colors;

const styles = StyleSheet.create({
  area: { flex: 1, justifyContent: 'flex-end', paddingHorizontal: 16, paddingBottom: 8 },
  list: {
    ...column,
    flexShrink: 1,
    maxHeight: 250,
    borderRadius: 8,
    backgroundColor: white,
    shadowColor: black,
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.3,
    shadowRadius: 4,
    elevation: 5,
  },
});

/*
 * Wraps the summary's content so that it can be photographed and then shown as a shrunken card
 * above the share buttons. The parent first awaits `capture` and only then sets `visible`, so the
 * path is stored before `ShareControls` appears. One animated value, `shown`, drives the fade, the
 * scale and the shift. Closing runs the same value backwards before the parent is told.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { Header } from '@/feature/progress/celebration/components/Header';
import { ShareControls } from '@/feature/progress/celebration/components/ShareControls';
import { useSummarySizes } from '@/feature/progress/celebration/components/useSummarySizes';
import { captureView } from '@/platform/viewCapture/captureView';
import { animate } from '@/ui/kit/motion/animate';

export type SocialShareHandle = {
  /** Takes a picture of the content. Resolves when the picture is ready. */
  capture: () => Promise<void>;
};

type Props = {
  visible?: boolean;
  /** Called after the content has returned to its full size. */
  close: () => void;
  children: ReactNode;
  ref: Ref<SocialShareHandle>;
};

const duration = 300;
const easing = Easing.inOut(Easing.ease);

/** Shows a dialog for sharing a picture of the content. Meanwhile the content is smaller. */
export const SocialShare = ({ visible = false, close, children, ref }: Props) => {
  const content = useRef<View>(null);
  const { height } = useSummarySizes();
  const { bottom } = useSafeAreaInsets();
  const [uri, setUri] = useState('');
  const [shown] = useState(() => new Animated.Value(0));
  // If taking the picture fails, `capture` rejects and the previous path stays. The caller has to
  // handle the error.
  useImperativeHandle(ref, () => ({ capture: async () => setUri((await captureView(content)).path) }));

  useEffect(() => {
    if (visible) animate(shown, { toValue: 1, duration, easing, useNativeDriver: true }).start();
  }, [visible, shown]);
  // The layer is mounted only while `visible` is true. So `close`, which resets it, waits for the
  // end of the animation; otherwise the layer would vanish at once.
  const leave = () => animate(shown, { toValue: 0, duration, easing, useNativeDriver: true }).start(close);

  const scale = shown.interpolate({ inputRange: [0, 1], outputRange: [1, 0.7] });
  // In a window 800 high, the card shrinks to 560 and moves up by 80, so it ends at 600. That is
  // where the controls begin, which take up the lowest quarter.
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [0, -height / 10] });
  return (
    <View style={styles.whole}>
      {visible && (
        <Animated.View style={[StyleSheet.absoluteFill, styles.layer, { opacity: shown }]}>
          <Header close={leave} shadow showCloseIcon showShareIcon={false} />
          <View style={[styles.controls, { height: height / 4, paddingBottom: bottom }]}>
            <ShareControls uri={uri} />
          </View>
        </Animated.View>
      )}
      <Animated.View
        style={[styles.whole, visible && styles.card, { transform: [{ translateY }, { scale }] }]}
        pointerEvents={visible ? 'none' : 'auto'}
      >
        <View collapsable={false} ref={content} style={styles.content}>
          {children}
        </View>
      </Animated.View>
    </View>
  );
};

const { shareOverlay } = colorTable.summary;

const styles = StyleSheet.create({
  whole: { flex: 1 },
  layer: { backgroundColor: shareOverlay },
  controls: { position: 'absolute', bottom: 0, left: 0, right: 0, justifyContent: 'center' },
  card: { borderRadius: 10, overflow: 'hidden' },
  content: { flex: 1, overflow: 'hidden', backgroundColor: colorTable.colors.white },
});

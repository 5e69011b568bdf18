import { useEffect, useRef, useState } from 'react';
import { Animated, type LayoutRectangle, StyleSheet, View } from 'react-native';
import type { Menu } from 'react-native-popup-menu';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { talkingHeadHeight, talkingHeadPosition } from '@/feature/community/chatHead/actions';
import { TalkingHeadButton } from '@/feature/community/chatHead/components/TalkingHeadButton';
import { TalkingHeadThreadPicker } from '@/feature/community/chatHead/components/TalkingHeadThreadPicker';
import { getThreadsList } from '@/feature/community/messenger/selectors/threads';
import { MakingWay } from '@/feature/schedule/addMenu/components/MakingWay';
import { TabBarSpace } from '@/feature/schedule/addMenu/components/TabBarSpace';
import { isMenuOpen } from '@/feature/schedule/addMenu/selectors';
import { system } from '@/platform/system/system';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_TALKING_HEAD } from '@/ui/guide/types/names';
import { useKeyboardIsUp } from '@/ui/inputs/keyboard/useKeyboardIsUp';
import { animate } from '@/ui/kit/motion/animate';

/**
 * The hint appears after the chat head has been visible for this many milliseconds. The chat head also appears for a moment
 * when the user goes from one screen that hides it to another, which is too short for a hint.
 */
const PASSING = 600;

/**
 * Tells clients with several conversations that a long press on the chat head lists them. Waits until they come back from a
 * conversation, because right after the start of the app the hint could cover a button that they want to press.
 */
const useChatHeadHint = (place: LayoutRectangle | undefined, offsetQrCode: boolean) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const isNeeded = useAppSelector((state) => getThreadsList(state).length > 1);
  const isDue = useRef(false);
  useEffect(() => {
    if (!place || !isNeeded || !isDue.current) return;
    const timer = setTimeout(() => {
      isDue.current = false;
      const raised = offsetQrCode ? 36 : 10;
      const triggerLayout = { ...place, y: allowTotalRedesign ? place.y - raised : place.y };
      showGuide({ name: GUIDE_TALKING_HEAD, config: { triggerLayout } });
    }, PASSING);
    return () => clearTimeout(timer);
  }, [allowTotalRedesign, isNeeded, offsetQrCode, place]);
  return () => {
    isDue.current = true;
  };
};

type Props = {
  /** True if the screen in front has no chat head. */
  hide: boolean;
  /** True if the button of the membership pass is in the same corner. */
  offsetQrCode: boolean;
};

/** The chat head, which floats above a client's screens. It hides or moves if something else needs its place. */
export const TalkingHead = ({ hide, offsetQrCode }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const isKeyboardUp = useKeyboardIsUp();
  const isFree = useAppSelector((state) => User.isClient(state) && !isMenuOpen(state));
  const { count, offsetBottom = 0 } = useAppSelector(({ talkingHeadVisibility }) => talkingHeadVisibility);
  const isVisible = isFree && !isKeyboardUp && count <= 0 && !hide;
  const picker = useRef<Menu>(null);

  const [offset] = useState(() => new Animated.Value(0));
  useEffect(() => {
    animate(offset, { toValue: offsetBottom, duration: 300, useNativeDriver: true }).start();
  }, [offset, offsetBottom]);

  const box = useRef<View>(null);
  /** The position and size of the chat head on the screen, measured while it is visible. */
  const [place, setPlace] = useState<LayoutRectangle>();
  const report = () => {
    if (!isVisible) return;
    box.current?.measure((_x, _y, width, height, x, y) => {
      if (!box.current || y === undefined) return;
      dispatch(talkingHeadHeight(height));
      dispatch(talkingHeadPosition(y + height));
      setPlace({ x, y, width, height });
    });
  };
  const showGuideLater = useChatHeadHint(isVisible ? place : undefined, offsetQrCode);

  const overQrCode = system.isIOS ? 60 : 64;
  const marginBottom = allowTotalRedesign ? 6 : 0;
  return (
    <View onLayout={report} pointerEvents="box-none" style={styles.layer}>
      <View collapsable={false} onLayout={report} pointerEvents="box-none" ref={box} style={styles.box}>
        <View style={{ top: offsetBottom }}>
          <TalkingHeadThreadPicker menu={picker} />
        </View>
        <Animated.View
          style={{ marginBottom: offsetQrCode ? overQrCode : marginBottom, transform: [{ translateY: offset }] }}
        >
          <MakingWay>
            {isVisible && <TalkingHeadButton onOpenThread={showGuideLater} openPicker={() => picker.current?.open()} />}
          </MakingWay>
        </Animated.View>
      </View>
      <TabBarSpace />
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'flex-end', justifyContent: 'flex-end' },
  box: { right: 16, paddingBottom: 16 },
});

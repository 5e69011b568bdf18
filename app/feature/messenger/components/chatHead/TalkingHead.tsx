/*
 * Floats the trainer's photo in the bottom right corner above the tab bar. Store, keyboard and
 * props together decide whether it shows. When its layout changes while it is visible, it is
 * measured; the result goes to the store for others and into local state, which triggers the
 * guide. A press opens the trainer's thread, and a long press opens the picker that is anchored in
 * the same box.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, type LayoutRectangle, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { longPressFeedback } from '@/common/feedback/haptic';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { TabBarSpace } from '@/feature/addMenu/components/TabBarSpace';
import { isMenuOpen } from '@/feature/addMenu/selectors';
import { talkingHeadHeight, talkingHeadPosition } from '@/feature/messenger/actions/talkingHead';
import { openThreadByUserId } from '@/feature/messenger/actions/threads';
import { TalkingHeadThreadPicker } from '@/feature/messenger/components/chatHead/TalkingHeadThreadPicker';
import { TrainerProfileImage } from '@/feature/messenger/components/chatHead/TrainerProfileImage';
import {
  getThreadsList,
  getTotalThreadsUnreadCount,
  getTrainerIdFromUserSettings,
} from '@/feature/messenger/selectors/threads';
import { system } from '@/platform/system/system';
import { NotificationBadge } from '@/ui/badges/NotificationBadge';
import { Touchable } from '@/ui/buttons/Touchable';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_TALKING_HEAD } from '@/ui/guide/types/names';
import { useKeyboardIsUp } from '@/ui/keyboard/useKeyboardIsUp';
import { animate } from '@/ui/motion/animate';
import { getTestID, TEST_ID } from '@/ui/testID/testID';

type Props = {
  /** The screen in front is one of those without a chat head. */
  hide: boolean;
  /** The button of the membership pass has the corner. */
  offsetQrCode: boolean;
};

/**
 * Offers the long press to screen readers as a named action, since the gesture itself is hard to
 * make with one running.
 */
const longPress = [{ name: 'longpress', label: strings.messenger.talkingHead.allThreads }];

/** The trainer's photo over a client's screens: a press opens their conversation, a long one lists the others. */
export const TalkingHead = ({ hide, offsetQrCode }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const isKeyboardUp = useKeyboardIsUp();
  const trainerId = useAppSelector(getTrainerIdFromUserSettings);
  const mayShow = useAppSelector((state) => User.isClient(state) && !isMenuOpen(state));
  const threadCount = useAppSelector((state) => getThreadsList(state).length);
  const { unread, count: unreadCount } = useAppSelector(getTotalThreadsUnreadCount);
  // A count, not a flag: several parts can hide the head at once, and it returns when the count is
  // back at zero.
  const { count: hiders, offsetBottom = 0 } = useAppSelector(({ talkingHeadVisibility }) => talkingHeadVisibility);
  const [isPickerOpen, setPickerOpen] = useState(false);
  // The initialiser function makes the animated value once, and the same object stays for the life
  // of the component.
  const [offset] = useState(() => new Animated.Value(0));
  const box = useRef<View>(null);
  /** Of the head's box, on the screen. */
  const [place, setPlace] = useState<LayoutRectangle>();
  // A ref, because setting it needs no render. It keeps the guide from being requested twice while
  // this component stays mounted.
  const isGuideAsked = useRef(false);

  // A positive offset moves the head down, a negative one up. A transform doesn't alter the
  // layout, so this movement alone doesn't call `report`.
  useEffect(() => {
    animate(offset, { toValue: offsetBottom, duration: 300, useNativeDriver: true }).start();
  }, [offset, offsetBottom]);

  const isVisible = mayShow && !isKeyboardUp && hiders <= 0 && !hide;
  // Called by the layout events of both the layer and the box, since the box can move on the
  // screen without changing within its parent. Nothing is reported while the head is hidden, so
  // the last place stays in the store. The answer of `measure` comes later, hence the second look
  // at the ref. The position is the lower edge: with `y` 600 and a height of 72 it is 672.
  const report = () => {
    if (!isVisible) return;
    box.current?.measure((_x, _y, width, height, x, y) => {
      if (!box.current || y === undefined) return;
      dispatch(talkingHeadHeight(height));
      dispatch(talkingHeadPosition(y + height));
      setPlace({ x, y, width, height });
    });
  };
  const hasSeveralThreads = threadCount > 1;
  // Waits until the head is measured, visible and has more than one thread to list, as the hint is
  // about switching between them. The flag is set before the guide is requested, so later renders
  // don't repeat it.
  useEffect(() => {
    if (!place || !isVisible || !hasSeveralThreads || isGuideAsked.current) return;
    isGuideAsked.current = true;
    // Lifts the spot that the guide points at: by 36 in the redesign with the pass button, by 10
    // without it, and by 0 in the old design. A box at `y` 600 thus gives 564, 590 or 600.
    const raised = allowTotalRedesign ? (offsetQrCode ? 36 : 10) : 0;
    showGuide({ name: GUIDE_TALKING_HEAD, config: { triggerLayout: { ...place, y: place.y - raised } } });
  }, [allowTotalRedesign, hasSeveralThreads, isVisible, offsetQrCode, place]);

  const open = () => {
    if (trainerId) dispatch(openThreadByUserId(trainerId));
  };
  // With no threads the picker stays shut, and there is no vibration either.
  const openPicker = () => {
    if (!threadCount) return;
    longPressFeedback();
    setPickerOpen(true);
  };

  // The pass button takes precedence over the design: with it the margin is 60 on iOS and 64
  // elsewhere. Without it the margin is 6 in the redesign and otherwise 0.
  const marginBottom = offsetQrCode ? (system.isIOS ? 60 : 64) : allowTotalRedesign ? 6 : 0;
  // `box-none` lets touches beside the head through to the screen below, which this layer covers
  // in full. `collapsable={false}` keeps the box as a native view, without which `measure` may
  // have nothing to measure on Android. The picker stands outside the visibility check, so it
  // stays mounted when the head goes away.
  return (
    <View onLayout={report} pointerEvents="box-none" style={styles.layer}>
      <View collapsable={false} onLayout={report} pointerEvents="box-none" ref={box} style={styles.box}>
        <Animated.View style={{ marginBottom, transform: [{ translateY: offset }] }}>
          <TalkingHeadThreadPicker onClose={() => setPickerOpen(false)} opened={isPickerOpen} />
          {isVisible && (
            <Touchable
              accessibilityActions={longPress}
              accessibilityLabel={strings.messenger.talkingHead.label(unread ? unreadCount : 0)}
              onAccessibilityAction={openPicker}
              onLongPress={openPicker}
              onPress={open}
              style={styles.head}
              testID={getTestID(TEST_ID.MESSENGER.TALKING_HEAD)}
            >
              <TrainerProfileImage trainerID={trainerId} />
              {unread && (
                <View style={styles.badge}>
                  <NotificationBadge count={unreadCount} type={NotificationBadge.Type.TalkingHead} />
                </View>
              )}
            </Touchable>
          )}
        </Animated.View>
      </View>
      <TabBarSpace />
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'flex-end', justifyContent: 'flex-end' },
  box: { right: 16, paddingBottom: 16 },
  head: { borderRadius: 28, boxShadow: '2px 4px 10px rgba(0, 0, 0, 0.6)' },
  badge: { position: 'absolute', top: -4, right: -4 },
});

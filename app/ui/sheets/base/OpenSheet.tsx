import BottomSheet, {
  ANIMATION_SOURCE,
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  BottomSheetScrollView,
  BottomSheetTextInput,
  type GestureEventHandlerCallbackType,
  useBottomSheetInternal,
  useGestureEventsHandlersDefault,
} from '@gorhom/bottom-sheet';
import {
  createContext,
  type ReactNode,
  type Ref,
  type RefObject,
  useContext,
  useImperativeHandle,
  useMemo,
  useRef,
} from 'react';
import { type LayoutChangeEvent, Pressable, StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, {
  Easing,
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { system } from '@/platform/system/system';
import { PlatformField } from '@/ui/inputs/PlatformField';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { Cover } from '@/ui/screen/Cover';
import { getPagePadding } from '@/ui/screen/screenSize';
import { getSnapPoints } from '@/ui/sheets/base/snapPoints';
import type { SheetBaseProps } from '@/ui/sheets/base/types';

const { blackWithOpacity, boxShadowColor, modalBackground } = colorTable.colors;

export type OpenSheetHandle = { close: () => void; isClosing: () => boolean };

type Props = Omit<SheetBaseProps, 'onClose' | 'ref'> & {
  /**
   * The heights of the header and the content from the last time that the sheet was open, so that it opens with the right
   * height at once.
   */
  heights: RefObject<{ header: number; content: number }>;
  onClosed: () => void;
  ref: Ref<OpenSheetHandle>;
};

/**
 * Passes data to the header and other parts around a sheet's content. The sheet library renders these parts, so they can't get
 * the data as props.
 */
const PartsContext = createContext<{
  header: ReactNode;
  onHeaderLayout: (event: LayoutChangeEvent) => void;
  close: () => void;
}>({
  header: null,
  onHeaderLayout: () => undefined,
  close: () => undefined,
});

const Header = () => {
  const { header, onHeaderLayout } = useContext(PartsContext);
  return (
    <View onLayout={onHeaderLayout} testID={getTestID(TEST_ID.SHEET_BASE.HEADER_VIEW)}>
      {header}
    </View>
  );
};

const Background = ({ style }: BottomSheetBackgroundProps) => <View pointerEvents="none" style={style} />;

const Shade = ({ animatedIndex }: BottomSheetBackdropProps) => {
  const { close } = useContext(PartsContext);
  /** While the sheet is still opening, this ignores the second tap of a double tap on the button that opened it. */
  const closeUnlessRising = () => animatedIndex.get() > -0.1 && close();
  const fade = useAnimatedStyle(() => ({
    opacity: interpolate(animatedIndex.get(), [-1, 0], [0, 1], Extrapolation.CLAMP),
  }));
  return (
    <Animated.View style={[StyleSheet.absoluteFill, styles.shade, fade]}>
      <Pressable
        accessibilityLabel={strings.dialogs.close}
        accessibilityRole="button"
        onPress={closeUnlessRising}
        style={StyleSheet.absoluteFill}
      />
    </Animated.View>
  );
};

/**
 * The same animation as the library's own on Android, with one correction. On a busy phone `time` may be negative in the first
 * frame. The library would then move the sheet far below the screen for a moment, and the sheet would count as closed.
 */
const movement = system.isAndroid
  ? {
      duration: 250,
      easing: (time: number) => {
        'worklet';
        return Easing.out(Easing.exp)(Math.max(time, 0));
      },
    }
  : undefined;

/** The library's own gestures, with one change: a closing sheet doesn't follow the finger any longer. */
const useGestures = () => {
  const { animatedAnimationState } = useBottomSheetInternal();
  const { handleOnStart, handleOnChange, handleOnEnd, handleOnFinalize } = useGestureEventsHandlersDefault();
  return useMemo(() => {
    const unlessClosing =
      (handle: GestureEventHandlerCallbackType): GestureEventHandlerCallbackType =>
      (gesture, event) => {
        'worklet';
        const { source, nextIndex } = animatedAnimationState.get();
        if (source !== ANIMATION_SOURCE.USER || nextIndex !== -1) handle(gesture, event);
      };
    return {
      handleOnStart: unlessClosing(handleOnStart),
      handleOnChange: unlessClosing(handleOnChange),
      handleOnEnd: unlessClosing(handleOnEnd),
      handleOnFinalize,
    };
  }, [animatedAnimationState, handleOnStart, handleOnChange, handleOnEnd, handleOnFinalize]);
};

/** A sheet from the start of its opening to the end of its closing. */
export const OpenSheet = ({
  renderHeader,
  renderContent,
  accessibilityLabel,
  maxHeight = 0,
  hideBackdrop = false,
  backgroundColor = blackWithOpacity,
  heights,
  onClosed,
  ref,
}: Props) => {
  const sheet = useRef<BottomSheet>(null);
  const isClosing = useRef(false);
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();

  const headerHeight = useSharedValue(heights.current.header);
  const contentHeight = useSharedValue(heights.current.content);
  const usableHeight = height - top - (StatusBar.currentHeight ?? 0);
  const snapPoints = useDerivedValue(() =>
    getSnapPoints(headerHeight.get() + contentHeight.get(), usableHeight, maxHeight),
  );
  const measure = (part: 'header' | 'content', shown: SharedValue<number>) => (event: LayoutChangeEvent) => {
    const { height: measured } = event.nativeEvent.layout;
    if (!measured) return;
    heights.current[part] = measured;
    shown.set(measured);
  };

  // The position of the sheet: -1 below the edge of the screen, and 0 while it is open. It shows when the sheet has closed. The
  // library doesn't always report this, for example if the user drags the sheet all the way down.
  const position = useSharedValue(-1);
  /**
   * Reports that the sheet has closed, but only if it is still below the edge of the screen two frames later. When a tablet is
   * turned to landscape, an open sheet may be there for one frame, until the library moves it up.
   */
  const closeUnlessBack = () =>
    requestAnimationFrame(() =>
      requestAnimationFrame(() => {
        if (position.get() <= -1) onClosed();
      }),
    );
  useAnimatedReaction(
    () => position.get() > -1,
    (isVisible, wasVisible) => {
      if (wasVisible && !isVisible) scheduleOnRN(closeUnlessBack);
    },
  );

  const close = () => {
    isClosing.current = true;
    if (position.get() > -1) sheet.current?.forceClose();
    else onClosed();
  };
  useImperativeHandle(ref, () => ({ close, isClosing: () => isClosing.current }));
  const onBack = () => {
    close();
    return true;
  };

  return (
    <PartsContext value={{ header: renderHeader?.(), onHeaderLayout: measure('header', headerHeight), close }}>
      <BackHardwareHandler onBack={onBack} />
      <Cover accessibilityLabel={accessibilityLabel} isModal={!hideBackdrop} style={StyleSheet.absoluteFill}>
        <BottomSheet
          ref={sheet}
          accessibilityLabel=""
          accessibilityRole="none"
          accessible={false}
          animatedIndex={position}
          animationConfigs={movement}
          backdropComponent={hideBackdrop ? undefined : Shade}
          backgroundComponent={Background}
          backgroundStyle={[styles.background, { backgroundColor }, hideBackdrop && styles.raised]}
          android_keyboardInputMode="adjustResize"
          enableDynamicSizing={false}
          enableOverDrag={false}
          enablePanDownToClose
          gestureEventsHandlersHook={useGestures}
          handleComponent={Header}
          keyboardBlurBehavior="restore"
          onAnimate={(_, toIndex) => {
            isClosing.current = toIndex === -1;
          }}
          snapPoints={snapPoints as SharedValue<(number | string)[]>}
          style={{ marginHorizontal: getPagePadding() }}
          topInset={top}
        >
          <BottomSheetScrollView
            bounces={false}
            keyboardShouldPersistTaps="handled"
            showsVerticalScrollIndicator={false}
          >
            <PlatformField value={BottomSheetTextInput}>
              <View onLayout={measure('content', contentHeight)}>{renderContent()}</View>
            </PlatformField>
          </BottomSheetScrollView>
        </BottomSheet>
      </Cover>
    </PartsContext>
  );
};

const styles = StyleSheet.create({
  shade: { backgroundColor: modalBackground },
  background: { borderTopLeftRadius: 14, borderTopRightRadius: 14 },
  raised: { boxShadow: `0 0 16px ${boxShadowColor}` },
});

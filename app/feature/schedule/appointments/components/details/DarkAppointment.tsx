import { type ReactNode, useState } from 'react';
import { Animated, type ImageSourcePropType, StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/common/theme/colors';
import { changeOpacity } from '@/common/theme/colorUtils';
import { ClassInfoDisplay } from '@/feature/schedule/appointments/components/details/ClassInfoDisplay';
import {
  GRADIENT_CLOSE_BUTTON_SIZE,
  GradientOverlayCloseButton,
} from '@/feature/schedule/appointments/components/details/GradientOverlayCloseButton';
import {
  ImageWithGradientOverlay,
  useGradientImageHeight,
} from '@/feature/schedule/appointments/components/details/ImageWithGradientOverlay';
import { getBackdrop } from '@/feature/schedule/appointments/images';
import { getEventCategory } from '@/feature/schedule/appointments/rules';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { DarkGround } from '@/ui/text/DarkGround';

type Props = {
  appointment: Appointment;
  /** Replaces the default picture of the appointment's category. */
  picture?: ImageSourcePropType;
  /** Shown at the right end of the picture. */
  menuButton?: ReactNode;
  /** Shown below the details of the appointment. */
  children?: ReactNode;
  /** Stays visible at the bottom while the content scrolls. */
  footer?: ReactNode;
  /** True while a request is pending. The user can then only leave the screen. */
  isBusy?: boolean;
};

/** The colour of the layer that covers the screen while a request is pending. */
export const DARK_OVERLAY = changeOpacity(colors.black, 0.4);

/** The space above and below the buttons. */
const GAP = 8;

/** An appointment in the redesigned look. Its picture doesn't scroll, and fades out while the text scrolls over it. */
export const DarkAppointment = ({ appointment, picture, menuButton, children, footer, isBusy }: Props) => {
  const { top, bottom } = useSafeAreaInsets();
  // Keeps the text from scrolling under the status bar and the buttons.
  const marginTop = top + GRADIENT_CLOSE_BUTTON_SIZE + 2 * GAP;
  const paddingTop = useGradientImageHeight() - 72 - marginTop;
  const [scrolled] = useState(() => new Animated.Value(0));
  const opacity = scrolled.interpolate({ inputRange: [0, paddingTop], outputRange: [1, 0], extrapolate: 'clamp' });
  return (
    <View style={[styles.dark, { paddingBottom: bottom }]}>
      <StatusBar barStyle="light-content" />
      <Animated.View style={[styles.background, { opacity }]}>
        <ImageWithGradientOverlay source={picture ?? getBackdrop(getEventCategory(appointment))} />
      </Animated.View>
      <ScrollView
        contentContainerStyle={[styles.overPicture, { paddingTop }]}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: scrolled } } }], { useNativeDriver: false })}
        scrollEventThrottle={16}
        style={{ marginTop }}
      >
        <DarkGround value>
          <ClassInfoDisplay appointment={appointment} />
          {children}
        </DarkGround>
      </ScrollView>
      {footer}
      <FullScreenLoader inProgress={isBusy} overlayColor={DARK_OVERLAY} />
      <View style={[styles.buttons, { top: top + GAP }]}>
        <GradientOverlayCloseButton />
        {menuButton}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  dark: { flex: 1, backgroundColor: colors.neutral[500] },
  background: { position: 'absolute', top: 0, left: 0, right: 0 },
  overPicture: { ...column, paddingHorizontal: 16, paddingBottom: 24 },
  buttons: { position: 'absolute', left: 16, right: 16, flexDirection: 'row', justifyContent: 'space-between' },
});

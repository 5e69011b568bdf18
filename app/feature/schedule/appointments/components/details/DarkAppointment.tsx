import type { ReactNode } from 'react';
import { type ImageSourcePropType, StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/common/theme/colors';
import { changeOpacity } from '@/common/theme/colorUtils';
import { ClassInfoDisplay } from '@/feature/schedule/appointments/components/details/ClassInfoDisplay';
import { GradientOverlayCloseButton } from '@/feature/schedule/appointments/components/details/GradientOverlayCloseButton';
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
  /** In place of the picture that its category has. */
  picture?: ImageSourcePropType;
  /** At the right end of the picture. */
  menuButton?: ReactNode;
  /** Follows what is said of the appointment. */
  children?: ReactNode;
  /** Stays below it. */
  footer?: ReactNode;
  /** Nothing can be done until what is under way has ended, except to leave. */
  isBusy?: boolean;
};

/** Of what covers the screen while something is under way. */
export const DARK_OVERLAY = changeOpacity(colors.black, 0.4);

/** An appointment in the redesigned look. Its picture stands still while the text moves over it. */
export const DarkAppointment = ({ appointment, picture, menuButton, children, footer, isBusy }: Props) => {
  const { top, bottom } = useSafeAreaInsets();
  const paddingTop = useGradientImageHeight() - 72;
  return (
    <View style={[styles.dark, { paddingBottom: bottom }]}>
      <StatusBar barStyle="light-content" />
      <View style={styles.background}>
        <ImageWithGradientOverlay source={picture ?? getBackdrop(getEventCategory(appointment))} />
      </View>
      <ScrollView contentContainerStyle={[styles.overPicture, { paddingTop }]}>
        <DarkGround value>
          <ClassInfoDisplay appointment={appointment} />
          {children}
        </DarkGround>
      </ScrollView>
      {footer}
      <FullScreenLoader inProgress={isBusy} overlayColor={DARK_OVERLAY} />
      <View style={[styles.buttons, { top: top + 8 }]}>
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

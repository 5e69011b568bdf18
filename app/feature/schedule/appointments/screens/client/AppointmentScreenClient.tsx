/*
 * Draws an appointment in one of two looks, picked by a feature flag. Both build the same client
 * menu and follow the same loading flag, which is looked up by the appointment's id and disables
 * the menu button while it is set. The classic look lays out its own header, content and foot,
 * while the redesigned one passes its parts to a shared dark layout.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { AttendanceButton } from '@/feature/schedule/appointments/components/attendees/AttendanceButton';
import { useAttendance } from '@/feature/schedule/appointments/components/attendees/useAttendance';
import { DarkAppointment } from '@/feature/schedule/appointments/components/details/DarkAppointment';
import { GradientOverlayButton } from '@/feature/schedule/appointments/components/details/GradientOverlayCloseButton';
import { getEventCategory } from '@/feature/schedule/appointments/rules';
import { AppointmentScreenClientContent } from '@/feature/schedule/appointments/screens/client/AppointmentScreenClientContent';
import { ClientActionButton } from '@/feature/schedule/appointments/screens/client/ClientActionButton';
import { useClientMenu } from '@/feature/schedule/appointments/screens/client/useClientMenu';
import { isAppointmentLoading } from '@/feature/schedule/appointments/selectors';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { Card } from '@/ui/form/Card';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { Foot } from '@/ui/screen/Foot';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

type Props = { appointment: Appointment };

const Classic = ({ appointment }: Props) => {
  // Called once here and handed to both the content and the foot button, so that the attendee list
  // and the button work on the same attendance.
  const attendance = useAttendance(appointment);
  // Undefined when the client has no options. The value is therefore both the condition for
  // showing the menu button and its press handler.
  const openMenu = useClientMenu(appointment);
  // The selector is created for this id, so loading another appointment does not block this
  // screen. The flag also drives the full-screen loader.
  const inProgress = useAppSelector(isAppointmentLoading(appointment.id));
  return (
    <>
      <Header
        headerLeft={<CloseButton />}
        headerRight={openMenu && <MoreButton disabled={inProgress} onPress={openMenu} />}
        headerTitle={strings.appointmentStrings.editor.title[getEventCategory(appointment)]}
      />
      <Card>
        <ScrollView contentContainerStyle={styles.content}>
          <AppointmentScreenClientContent appointment={appointment} attendance={attendance} />
        </ScrollView>
        <Foot>
          <ClientActionButton appointment={appointment} />
          <AttendanceButton attendance={attendance} />
        </Foot>
        <FullScreenLoader inProgress={inProgress} />
      </Card>
    </>
  );
};

/**
 * Unlike the classic look, this one does not use the attendance hook and has no button for marking
 * attendance. The dark layout receives the loading flag and decides how to show it.
 */
const Redesigned = ({ appointment }: Props) => {
  const openMenu = useClientMenu(appointment);
  const inProgress = useAppSelector(isAppointmentLoading(appointment.id));
  return (
    <DarkAppointment
      appointment={appointment}
      footer={<ClientActionButton appointment={appointment} />}
      isBusy={inProgress}
      menuButton={
        openMenu && (
          <GradientOverlayButton
            disabled={inProgress}
            icon={icons.farEllipsisStrokeVertical}
            name={strings.moreMenu.moreOptions}
            onPress={openMenu}
            testID={TEST_ID.NAV_BAR.MORE}
          />
        )
      }
    />
  );
};

/** An appointment for clients, or a class of a club for all users. */
export const AppointmentScreenClient = ({ appointment }: Props) => {
  // The variable is capitalised because JSX treats lowercase names as native elements. Each look
  // is a component of its own, so its hooks run in a fixed order whatever the flag says. If the
  // flag changes while the screen is open, React unmounts one look and mounts the other, and local
  // state inside it is lost.
  const Look = useFeatureFlags().allowTotalRedesign ? Redesigned : Classic;
  return (
    <View style={styles.screen}>
      <Look appointment={appointment} />
    </View>
  );
};

/**
 * The shared column style is spread first, so that the bottom padding given here wins over one
 * that the column may set.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { ...column, paddingBottom: 24 },
});

/*
 * Lays out a centred block with the picture, name, date, time text and place of an appointment,
 * then leaves the rest to the section below it. The component holds no state of its own:
 * everything is derived from the appointment, and the attendance is only passed through.
 */
import { Image, StyleSheet, View } from 'react-native';
import { dateFormatRedesign, getFormattedDate } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { Attendance } from '@/feature/schedule/appointments/components/attendees/useAttendance';
import { getAppointmentTypeText } from '@/feature/schedule/appointments/dates';
import { appointmentImages, getAppointmentImage } from '@/feature/schedule/appointments/images';
import { getEventCategory, isVideoCall } from '@/feature/schedule/appointments/rules';
import { MoreInformation } from '@/feature/schedule/appointments/screens/client/MoreInformation';
import type { Appointment } from '@/feature/schedule/appointments/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * The caller creates the attendance and also uses it for its own button, so it must be passed in
 * rather than created again here.
 */
type Props = { appointment: Appointment; attendance: Attendance };

/** Shows the details of an appointment to its clients. The time and place come first. */
export const AppointmentScreenClientContent = ({ appointment, attendance }: Props) => {
  // The type can be missing. The title is then still rendered, but without text. Without a place,
  // its line is left out.
  const { appointmentType, startDate, locationName } = appointment;
  // The picture is looked up by event category alone, so different appointment types of one
  // category share it. The video line is added below the place and does not replace it.
  return (
    <>
      <View style={styles.status}>
        <Image source={getAppointmentImage(getEventCategory(appointment))} style={styles.image} />
        <AnimatedLabel accessibilityRole="header" style={styles.title}>
          {appointmentType?.name}
        </AnimatedLabel>
        <AnimatedLabel style={styles.subtitle}>{getFormattedDate(startDate, dateFormatRedesign)}</AnimatedLabel>
        <AnimatedLabel style={styles.subtitle}>{getAppointmentTypeText(appointment)}</AnimatedLabel>
        {locationName && <AnimatedLabel style={styles.subtitle}>{locationName}</AnimatedLabel>}
        {isVideoCall(appointment) && (
          <View style={styles.virtual}>
            <Image source={appointmentImages.outlinedVideoCall} style={styles.videoCall} />
            <AnimatedLabel style={styles.subtitle}>{strings.appointmentTexts.appointment.virtual}</AnimatedLabel>
          </View>
        )}
      </View>
      <MoreInformation appointment={appointment} attendance={attendance} />
    </>
  );
};

const { black, grayAluminium } = colorTable.colors;

/**
 * The gap of 4 adds to the title's top margin of 12, which leaves 16 between the picture and the
 * name. The tint gives the video icon the same grey as the text beside it.
 */
const styles = StyleSheet.create({
  status: { alignItems: 'center', gap: 4, paddingVertical: 24, paddingHorizontal: 16 },
  image: { width: 120, height: 120 },
  title: { marginTop: 12, fontSize: 26, fontWeight: 'bold', textAlign: 'center', color: black },
  subtitle: { fontSize: 22, textAlign: 'center', color: grayAluminium },
  virtual: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  videoCall: { tintColor: grayAluminium },
});

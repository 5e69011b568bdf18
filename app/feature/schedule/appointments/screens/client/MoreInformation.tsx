/*
 * Stacks the lower part of an appointment's details along one of two paths, chosen by event
 * category. A class shows its description, the trainer and the attendees. Other appointments start
 * with the trainer, list attendees only for a club's group appointment, and end with the notes.
 * The same notes field feeds both paths.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { AttendanceTabs } from '@/feature/schedule/appointments/components/attendees/AttendanceTabs';
import { ClientsList } from '@/feature/schedule/appointments/components/attendees/ClientsList';
import type { Attendance } from '@/feature/schedule/appointments/components/attendees/useAttendance';
import { ClassDescription } from '@/feature/schedule/appointments/components/details/ClassDescription';
import { TrainerInfo } from '@/feature/schedule/appointments/components/details/TrainerInfo';
import { isClassEventCategory, isXolAppointment } from '@/feature/schedule/appointments/rules';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { ListSection } from '@/ui/list/ListSection';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { HyperLinkView } from '@/ui/text/HyperLinkView';

const { instructor, notesSectionTitle } = strings.appt;

type Props = { appointment: Appointment; attendance: Attendance };

/** The trainer, the attendees, and a class's description or an appointment's notes. */
export const MoreInformation = ({ appointment, attendance }: Props) => {
  const { organizer, notes, appointmentType } = appointment;
  // Only the path for appointments needs the colour, but the theme hook has to run before the
  // early return for classes, because React requires the same hooks in every render.
  const linkStyle = { color: getButtonLinkTextColor(useTheme()) };
  const isOfClub = isXolAppointment(appointment);
  // Built once and placed by either path. Without an organizer nothing is drawn, and the
  // instructor title is passed only for clubs.
  const trainer = organizer && <TrainerInfo title={isOfClub ? instructor : undefined} trainer={organizer} />;
  // Those who can mark attendance get the tabs, which receive the attendance object. Others get
  // the plain list, which needs only the appointment.
  if (isClassEventCategory(appointment)) {
    return (
      <>
        <ClassDescription description={notes} />
        {trainer}
        {attendance.canMark ? (
          <AttendanceTabs appointment={appointment} attendance={attendance} />
        ) : (
          <ClientsList appointment={appointment} />
        )}
      </>
    );
  }
  // The double negation turns empty notes into false. An empty string would otherwise be rendered
  // as a child outside a text element, which React Native does not allow.
  return (
    <>
      {trainer}
      {isOfClub && appointmentType?.isGroupAppointment && <ClientsList appointment={appointment} />}
      {!!notes && (
        <>
          <ListSection title={notesSectionTitle} />
          <HyperLinkView linkDefault linkStyle={linkStyle} style={styles.notes}>
            <AnimatedLabel style={styles.text}>{notes}</AnimatedLabel>
          </HyperLinkView>
        </>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  notes: { padding: 16 },
  text: { fontSize: 16, lineHeight: 22, color: colorTable.colors.dark },
});

import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { AttendeeRow } from '@/feature/schedule/appointments/components/attendees/AttendeeRow';
import { AttendeeCounts } from '@/feature/schedule/appointments/components/attendees/ClientsList';
import { UnsyncedAttendants } from '@/feature/schedule/appointments/components/attendees/UnsyncedAttendants';
import type { Attendance } from '@/feature/schedule/appointments/components/attendees/useAttendance';
import { getAttendeeKey, getUserFullName } from '@/feature/schedule/appointments/rules';
import type { Appointment, AppointmentAttendee } from '@/feature/schedule/appointments/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { ListDivider } from '@/ui/list/ListDivider';
import { CheckBox } from '@/ui/list/selectable/CheckBox';
import { SelectableItem } from '@/ui/list/selectable/SelectableItem';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';
import { Tabs } from '@/ui/tabs/Tabs';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { appointmentStrings, appt } = strings;
const texts = appointmentStrings.attendance;

type Props = { appointment: Appointment; attendance: Attendance };

/** Shows a checkbox with which the trainer selects the attendee, or a text if the attendee has already checked in. */
const Mark = ({ attendee, attendance }: { attendee: AppointmentAttendee; attendance: Attendance }) => {
  const { isCheckedInTab, markable, selected, toggle } = attendance;
  if (attendee.checkedIn && !isCheckedInTab) {
    return <AnimatedLabel style={styles.checkedIn}>{appt.smallCheckedIn}</AnimatedLabel>;
  }
  if (!markable.includes(attendee)) return null;
  const isSelected = selected.includes(attendee);
  return (
    <Touchable
      accessibilityLabel={getUserFullName(attendee)}
      accessibilityRole="checkbox"
      accessibilityState={{ checked: isSelected }}
      onPress={() => toggle(attendee)}
      style={styles.box}
    >
      <CheckBox selected={isSelected} />
    </Touchable>
  );
};

/** The attendees of a class, with one tab for all who are booked and one for those who have checked in. */
export const AttendanceTabs = ({ appointment, attendance }: Props) => {
  const { isCheckedInTab, showTab, markable, selected, toggleAll } = attendance;
  const { attendents = [], attendentsCount = 0 } = appointment;
  // Attendees of a club's class who have no account in the app are only in the count.
  const hasOnlyOutsiders = !attendents.length && attendentsCount > 0;
  const checkedIn = attendents.filter((attendee) => attendee.checkedIn);
  const shown = isCheckedInTab ? checkedIn : attendents;
  return (
    <>
      <AttendeeCounts appointment={appointment} />
      <Tabs
        data={[
          { title: texts.booked, value: false },
          { title: texts.checkedIn, value: true },
        ]}
        onChange={showTab}
        selected={isCheckedInTab}
      />
      {markable.length > 1 && (
        <>
          <SelectableItem onPress={toggleAll} selected={selected.length === markable.length} text={texts.all} />
          <ListDivider />
        </>
      )}
      {shown.map((attendee) => (
        <AttendeeRow
          appointment={appointment}
          attendee={attendee}
          isDimmed={attendee.checkedIn && !isCheckedInTab}
          key={getAttendeeKey(attendee)}
        >
          <Mark attendance={attendance} attendee={attendee} />
        </AttendeeRow>
      ))}
      {!shown.length && !hasOnlyOutsiders && (
        <TextNullScreen
          size={TextNullScreen.Size.Medium}
          {...(attendents.length ? { title: texts.nobody } : { type: TextNullScreen.Type.ApptClientsList })}
        />
      )}
      <UnsyncedAttendants appointment={appointment} />
    </>
  );
};

const styles = StyleSheet.create({
  checkedIn: { marginRight: 16, fontSize: 14, color: colorTable.colors.gray3 },
  box: { alignItems: 'center', justifyContent: 'center', width: 56, height: 56 },
});

import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { Attendance } from '@/feature/schedule/appointments/components/attendees/useAttendance';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { column } from '@/ui/screen/screenSize';

const { mark, unmark } = strings.appointmentStrings.attendance;

/**
 * The button below the attendees of a class. It marks the ticked attendees as present, or removes this mark. Hidden if nobody
 * is ticked.
 */
export const AttendanceButton = ({ attendance }: { attendance: Attendance }) => {
  const { isCheckedInTab, selected } = attendance;
  if (!selected.length) return null;
  return (
    <View style={styles.bar}>
      <StyledButton
        buttonStyle={column}
        onPress={attendance.mark}
        text={(isCheckedInTab ? unmark : mark)(selected.length)}
      />
    </View>
  );
};

const { listSeparatorColor, white } = colorTable.colors;

const styles = StyleSheet.create({
  bar: { padding: 12, borderTopWidth: 1, borderColor: listSeparatorColor, backgroundColor: white },
});

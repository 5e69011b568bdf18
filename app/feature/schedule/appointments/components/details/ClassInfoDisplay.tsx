import { StyleSheet, View } from 'react-native';
import { DisplayTimeFormat, dateFormatRedesign, getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import { strings } from '@/core/strings/strings';
import { ClassDescription } from '@/feature/schedule/appointments/components/details/ClassDescription';
import { getUserFullName, isClassEventCategory, isVideoCall } from '@/feature/schedule/appointments/rules';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { Icon } from '@/ui/images/icon/Icon';
import { H2, Sp } from '@/ui/text/Typography';

const { appointmentStrings, appointmentTexts } = strings;
const { enrolled, virtual } = appointmentTexts.appointment;

const Detail = ({ icon, text }: { icon: IconDefinition; text: string }) => (
  <View style={styles.detail}>
    <Icon color={colors.neutral[200]} icon={icon} />
    <Sp style={styles.text}>{text}</Sp>
  </View>
);

/** Shows the appointment's type, time, place and trainer on the dark background of the redesigned screens. */
export const ClassInfoDisplay = ({ appointment }: { appointment: Appointment }) => {
  const { startDate, endDate, organizer, locationName, appointmentType, attendentsCount, notes } = appointment;
  const { numberOfAttendeesOverride: places = appointmentType?.numberOfAttendees } = appointment;
  const minutes = dayjs(endDate).diff(startDate, 'minute');
  const times = [startDate, endDate].map((time) => getFormatTimeOnly(time, false, DisplayTimeFormat)).join(' – ');
  const isClass = isClassEventCategory(appointment);
  return (
    <View style={styles.block}>
      <H2 accessibilityRole="header" style={styles.text}>
        {appointmentType?.name}
      </H2>
      <View style={styles.details}>
        <Detail icon={icons.falCalendar} text={dayjs(startDate).format(dateFormatRedesign)} />
        <Detail icon={icons.farClock} text={`${times} ${appointmentStrings.details.length(minutes)}`} />
        {organizer && <Detail icon={icons.farUserTieHair} text={getUserFullName(organizer)} />}
        {locationName && <Detail icon={icons.farLocationDot} text={locationName} />}
        {isVideoCall(appointment) && <Detail icon={icons.farVideo} text={virtual} />}
        {isClass && attendentsCount !== undefined && (
          <Detail icon={icons.farUserGroup} text={`${attendentsCount}${places ? `/${places}` : ''} ${enrolled}`} />
        )}
      </View>
      <ClassDescription description={notes} />
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: 20 },
  details: { gap: 14 },
  detail: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flexShrink: 1, color: colors.white },
});

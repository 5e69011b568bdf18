import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  getRecentCredits,
  getSessionCreditCountByAppointmentTypeID,
} from '@/feature/purchases/sessionCredits/selectors';
import { ClientsSectionHeader } from '@/feature/schedule/appointments/components/attendees/ClientsSectionHeader';
import { Cp, H5 } from '@/ui/text/Typography';

const { available, sessionCredits } = strings.classOfferingTexts;

/**
 * Shows how many session credits the client has for this type of class. Shows nothing until the number has been loaded once,
 * because an unknown number isn't 0.
 */
export const SessionCreditDetail = ({ appointmentTypeID }: { appointmentTypeID: number }) => {
  const credits = useAppSelector((state) => getRecentCredits(state));
  if (!credits) return null;
  return (
    <>
      <ClientsSectionHeader title={sessionCredits} />
      <View style={styles.row}>
        <Cp>{available}</Cp>
        <H5>{getSessionCreditCountByAppointmentTypeID(credits, appointmentTypeID)}</H5>
      </View>
    </>
  );
};

const styles = StyleSheet.create({ row: { gap: 2, padding: 16 } });

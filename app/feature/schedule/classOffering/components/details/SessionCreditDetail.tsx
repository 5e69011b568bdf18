import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  getSessionCreditCountByAppointmentTypeID,
  getSessionCredits,
} from '@/feature/purchases/sessionCredits/selectors';
import { ClientsSectionHeader } from '@/feature/schedule/appointments/components/attendees/ClientsSectionHeader';
import { Cp, H5 } from '@/ui/text/Typography';

const { available, sessionCredits } = strings.classOfferingTexts;

/** How many classes of this kind the client has paid for. */
export const SessionCreditDetail = ({ appointmentTypeID }: { appointmentTypeID: number }) => {
  const credits = useAppSelector(getSessionCredits);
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

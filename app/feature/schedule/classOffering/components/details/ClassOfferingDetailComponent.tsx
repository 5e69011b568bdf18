import { StyleSheet, View } from 'react-native';
import { getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { AppointmentSource } from '@/common/group/types';
import { DarkAppointment } from '@/feature/schedule/appointments/components/details/DarkAppointment';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { ClassOfferingDetailButton } from '@/feature/schedule/classOffering/components/details/ClassOfferingDetailButton';
import { ClassOfferingDetailClientsList } from '@/feature/schedule/classOffering/components/details/ClassOfferingDetailClientsList';
import { SessionCreditDetail } from '@/feature/schedule/classOffering/components/details/SessionCreditDetail';
import { getClassOfferingThumbnail } from '@/feature/schedule/classOffering/rules';
import type { ClassOffering } from '@/feature/schedule/classOffering/types';
import { useCachedImage } from '@/ui/images/useCachedImage';

/** Converts an offered class into an appointment. */
const toAppointment = (offering: ClassOffering): Appointment => {
  const { appointmentID, appointmentType, organizer, location, notes } = offering;
  return {
    id: appointmentID,
    userID: 0,
    startDate: getAPIFormattedDateTime(offering.startDate, true),
    endDate: getAPIFormattedDateTime(offering.endDate, true),
    appointmentSource: AppointmentSource.quillmoor,
    eventCategory: appointmentType.eventCategory,
    organizer: { userID: 0, ...organizer },
    locationName: location?.name,
    notes,
    actionInfo: { isVideoCall: appointmentType.isVirtual },
    appointmentType: { ...appointmentType, isActive: true, isGroupAppointment: true },
  };
};

/** Shows the details of a class that can be booked, in the redesigned look. */
export const ClassOfferingDetailComponent = ({ offering }: { offering: ClassOffering }) => {
  const thumbnail = getClassOfferingThumbnail(offering);
  const { uri } = useCachedImage(thumbnail ? { uri: thumbnail } : undefined);
  const { appointmentTypeID, isPaidSession } = offering.appointmentType;
  return (
    <DarkAppointment
      appointment={toAppointment(offering)}
      footer={<ClassOfferingDetailButton offering={offering} />}
      picture={uri ? { uri } : undefined}
    >
      <View style={styles.sections}>
        {isPaidSession && <SessionCreditDetail appointmentTypeID={appointmentTypeID} />}
        <ClassOfferingDetailClientsList offering={offering} />
      </View>
    </DarkAppointment>
  );
};

// Removes the horizontal padding of the screen, because the sections have their own.
const styles = StyleSheet.create({ sections: { marginTop: 16, marginHorizontal: -16 } });

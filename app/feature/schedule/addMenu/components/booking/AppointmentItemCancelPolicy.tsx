import { strings } from '@/core/strings/strings';
import { XolAppointmentItemCancelPolicy } from '@/feature/schedule/addMenu/components/booking/XolAppointmentItemCancelPolicy';

const { noCancelPolicy, selfCancelPolicy } = strings.appointmentSelfBooking;

export const AppointmentItemCancelPolicy = ({ selfCancelHours }: { selfCancelHours?: number }) => (
  <XolAppointmentItemCancelPolicy
    cancelPolicy={typeof selfCancelHours === 'number' ? selfCancelPolicy(selfCancelHours) : noCancelPolicy}
  />
);

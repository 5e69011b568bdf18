import { XolAppointmentItemCancelPolicy } from '@/feature/schedule/addMenu/components/booking/XolAppointmentItemCancelPolicy';
import { formatCancelPolicy } from '@/feature/schedule/appointments/components/booking/cancelPolicy';

export const AppointmentItemCancelPolicy = ({ selfCancelHours }: { selfCancelHours?: number }) => (
  <XolAppointmentItemCancelPolicy cancelPolicy={formatCancelPolicy(selfCancelHours)} />
);

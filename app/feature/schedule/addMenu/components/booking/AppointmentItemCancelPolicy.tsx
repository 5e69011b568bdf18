import { XolAppointmentItemCancelPolicy } from '@/feature/schedule/addMenu/components/booking/XolAppointmentItemCancelPolicy';
import { tellCancelPolicy } from '@/feature/schedule/appointments/components/booking/cancelPolicy';

export const AppointmentItemCancelPolicy = ({ selfCancelHours }: { selfCancelHours?: number }) => (
  <XolAppointmentItemCancelPolicy cancelPolicy={tellCancelPolicy(selfCancelHours)} />
);

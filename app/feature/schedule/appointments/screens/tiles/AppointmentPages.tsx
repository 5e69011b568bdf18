import type { ReactNode } from 'react';
import type { Appointment } from '@/feature/schedule/appointments/types';

type Props = {
  appointment: Appointment;
  /** Opens the trainer's choice of clients, on the first page. */
  addClients: () => void;
  /** The appointment itself. */
  children: ReactNode;
};

/** The appointment, and beside it what the trainer wants to know of its clients. */
export const AppointmentPages = ({ children }: Props) => children;

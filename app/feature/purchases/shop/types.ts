/** What is to be booked once it is paid for. */
export type ShopServicesFilter = {
  externalApplicationID: string;
  clientID: number;
  externalAppointmentTypeID: string;
  /** Heads the shop. */
  serviceName: string;
  externalTrainerID: string;
  levelID: string;
  filterTitle: 'Appointment' | 'Class';
  /** Of an appointment. */
  appointmentTime?: string;
  /** Of a class. */
  eventID?: string;
};

/** The club's shop. While it has a filter, it offers only what pays for that appointment or class. */
export type XolShopState = { shopServicesFilter?: ShopServicesFilter };

declare module '@/core/store/state' {
  interface RootState {
    xolShop: XolShopState;
  }
}

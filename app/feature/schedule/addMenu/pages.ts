/*
 * Maps each menu page type to a function that loads its component. Since `require` runs inside the
 * function, importing this table loads none of the pages. Modules are cached, so later calls
 * return the same component, which lets React keep an open page mounted.
 */
import type { ComponentType } from 'react';
import type { MenuPageProps, MenuType } from '@/feature/schedule/addMenu/types';

/** The component of each menu page. Its code runs only after the user has opened the page for the first time. */
export const pages: { [Type in MenuType]?: () => ComponentType<MenuPageProps> } = {
  // The result of `require` is untyped here, so the compiler doesn't notice when an export is
  // renamed.
  ADD_MENU: () => require('./components/mainMenu/PrimaryAddMenu').PrimaryAddMenu,
  WORKOUT: () => require('./components/mainMenu/AddWorkoutMenu').AddWorkoutMenu,
  WORKOUT_SUB_MENU: () => require('./components/mainMenu/WorkoutSubMenu').WorkoutSubMenu,
  APPOINTMENT_TYPE_PICKER: () => require('./components/booking/AppointmentMenu').AppointmentMenu,
  XOL_APPOINTMENT_TYPE_PICKER: () => require('./components/booking/XolAppointmentMenu').XolAppointmentMenu,
  APPOINTMENT_AVAILABILITY_PICKER: () => require('./components/booking/AvailabilityMenu').AvailabilityMenu,
  XOL_APPOINTMENT_AVAILABILITY_PICKER: () => require('./components/booking/XolAvailabilityMenu').XolAvailabilityMenu,
  LOCATION_PICKER: () => require('./components/booking/LocationPicker').LocationPicker,
  TRAINER_PICKER: () => require('./components/booking/TrainerPicker').TrainerPicker,
  CARDIO: () => require('./components/mainMenu/CardioSubMenu').CardioSubMenu,
  IMPORT_MASTER_WORKOUTS: () =>
    require('./components/mainMenu/ImportMasterWorkoutsSubMenu').ImportMasterWorkoutsSubMenu,
  // Key and component differ in name here: `ImportMasterWorkoutsSubMenu` belongs to the entry
  // above, not to this sub view.
  IMPORT_MASTER_WORKOUTS_SUB_VIEW: () => require('./components/mainMenu/ImportWorkoutsSubMenu').ImportWorkoutsSubMenu,
};

import type { Api } from './api';
import { appointmentsApi } from './api/appointments';
import { calendarApi } from './api/calendar';
import { clubAppointmentsApi } from './api/clubAppointments';
import { extensionsApi } from './api/extensions';
import { featureFlagsApi } from './api/featureFlags';
import { filesApi } from './api/files';
import { groupApi } from './api/group';
import { locationsApi } from './api/locations';
import { loginApi } from './api/login';
import { mediaApi } from './api/media';
import { messengerApi } from './api/messenger';
import { pagesApi } from './api/pages';
import { prospectSignUpApi } from './api/prospectSignUp';
import { selfBookingApi } from './api/selfBooking';
import { termsApi } from './api/terms';
import { usageApi } from './api/usage';
import { userApi } from './api/user';
import { workoutsApi } from './api/workouts';
import type { Business, Seed } from './business';
import { seedAppointments } from './seed/appointments';
import { seedBranding } from './seed/branding';
import { seedCalendar } from './seed/calendar';
import { seedClubAppointments } from './seed/clubAppointments';
import { seedExtensions } from './seed/extensions';
import { seedFeatureFlags } from './seed/featureFlags';
import { seedFiles } from './seed/files';
import { seedLocations } from './seed/locations';
import { seedLogin } from './seed/login';
import { seedPeople } from './seed/people';
import { seedProspectSignUp } from './seed/prospectSignUp';
import { seedUser } from './seed/user';

/** Every path that the sandbox answers, by feature. */
export const api: Api = {
  ...appointmentsApi,
  ...calendarApi,
  ...clubAppointmentsApi,
  ...extensionsApi,
  ...featureFlagsApi,
  ...filesApi,
  ...groupApi,
  ...locationsApi,
  ...loginApi,
  ...mediaApi,
  ...messengerApi,
  ...pagesApi,
  ...prospectSignUpApi,
  ...selfBookingApi,
  ...termsApi,
  ...usageApi,
  ...userApi,
  ...workoutsApi,
};

const seeds: Seed[] = [
  seedPeople,
  seedFiles,
  seedLocations,
  seedProspectSignUp,
  seedFeatureFlags,
  seedExtensions,
  seedBranding,
  seedUser,
  seedLogin,
  seedCalendar,
  seedAppointments,
  seedClubAppointments,
];

export function createBusiness(): Business {
  const business = {} as Business;
  for (const seed of seeds) seed(business);
  return business;
}

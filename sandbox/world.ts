import type { Api } from './api';
import { appointmentsApi } from './api/appointments';
import { bodyStatsApi } from './api/bodyStats';
import { calendarApi } from './api/calendar';
import { clubAppointmentsApi } from './api/clubAppointments';
import { devicesApi } from './api/devices';
import { extensionsApi } from './api/extensions';
import { featureFlagsApi } from './api/featureFlags';
import { filesApi } from './api/files';
import { fmsApi } from './api/fms';
import { goalsApi } from './api/goals';
import { graphsApi } from './api/graphs';
import { groupApi } from './api/group';
import { habitsApi } from './api/habits';
import { locationsApi } from './api/locations';
import { loginApi } from './api/login';
import { mediaApi } from './api/media';
import { messengerApi, messengerSocketApi } from './api/messenger';
import { pagesApi } from './api/pages';
import { photosApi } from './api/photos';
import { prospectSignUpApi } from './api/prospectSignUp';
import { selfBookingApi } from './api/selfBooking';
import { termsApi } from './api/terms';
import { usageApi } from './api/usage';
import { userApi } from './api/user';
import { workoutsApi } from './api/workouts';
import type { Business, Seed } from './business';
import { seedAppointments } from './seed/appointments';
import { seedBodyStats } from './seed/bodyStats';
import { seedBranding } from './seed/branding';
import { seedCalendar } from './seed/calendar';
import { seedClubAppointments } from './seed/clubAppointments';
import { seedDevices } from './seed/devices';
import { seedExtensions } from './seed/extensions';
import { seedFeatureFlags } from './seed/featureFlags';
import { seedFiles } from './seed/files';
import { seedFms } from './seed/fms';
import { seedGoals } from './seed/goals';
import { seedHabits } from './seed/habits';
import { seedLocations } from './seed/locations';
import { seedLogin } from './seed/login';
import { seedPeople } from './seed/people';
import { seedPhotos } from './seed/photos';
import { seedPrograms } from './seed/programs';
import { seedProspectSignUp } from './seed/prospectSignUp';
import { seedUser } from './seed/user';
import type { SocketApi } from './sockets';

/** Every path that the sandbox answers, by feature. */
export const api: Api = {
  ...appointmentsApi,
  ...bodyStatsApi,
  ...calendarApi,
  ...clubAppointmentsApi,
  ...devicesApi,
  ...extensionsApi,
  ...featureFlagsApi,
  ...filesApi,
  ...fmsApi,
  ...goalsApi,
  ...graphsApi,
  ...groupApi,
  ...habitsApi,
  ...locationsApi,
  ...loginApi,
  ...mediaApi,
  ...messengerApi,
  ...pagesApi,
  ...photosApi,
  ...prospectSignUpApi,
  ...selfBookingApi,
  ...termsApi,
  ...usageApi,
  ...userApi,
  ...workoutsApi,
};

/** What the app says on its socket, by feature. */
export const socketApi: SocketApi = { ...messengerSocketApi };

const seeds: Seed[] = [
  seedPeople,
  seedDevices,
  seedFiles,
  seedLocations,
  seedProspectSignUp,
  seedFeatureFlags,
  seedExtensions,
  seedBranding,
  seedUser,
  seedLogin,
  seedPrograms,
  seedHabits,
  seedCalendar,
  seedPhotos,
  seedBodyStats,
  seedFms,
  seedGoals,
  seedAppointments,
  seedClubAppointments,
];

export function createBusiness(): Business {
  const business = {} as Business;
  for (const seed of seeds) seed(business);
  return business;
}

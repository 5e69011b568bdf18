import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  FindAClass: {
    screen: lazyScreen(() => import('./screens/finder/FindAClassScreen'), 'FindAClassScreen'),
    options: { title: 'Find a class' },
  },
  AvailableClassDetails: {
    screen: lazyScreen(() => import('./screens/details/ClassDetailsScreen'), 'ClassDetailsScreen'),
  },
  BookingClassTermsAndConditions: {
    screen: lazyScreen(
      () => import('./screens/details/BookingClassTermsAndConditions'),
      'BookingClassTermsAndConditions',
    ),
  },
  ClassBookingTAC: { screen: lazyScreen(() => import('./screens/details/ClassBookingTAC'), 'ClassBookingTAC') },
  ClassFilters: { screen: lazyScreen(() => import('./screens/finder/ClassFilters'), 'ClassFilters') },
  LocationTypeClassFilter: { screen: lazyScreen(() => import('./screens/finder/LocationFilter'), 'LocationFilter') },
  InstructorTypeClassFilter: {
    screen: lazyScreen(() => import('./screens/finder/InstructorFilter'), 'InstructorFilter'),
  },
  ClassTypeClassFilter: { screen: lazyScreen(() => import('./screens/finder/ClassFilter'), 'ClassFilter') },
  TimeOfDayTypeClassFilter: { screen: lazyScreen(() => import('./screens/finder/TimeOfDayFilter'), 'TimeOfDayFilter') },
  FindAClassReimagine: {
    screen: lazyScreen(
      () => import('./screens/finderReimagine/FindAClassScreenReimagine'),
      'FindAClassScreenReimagine',
    ),
  },
  AvailableClassDetailsReimagine: {
    screen: lazyScreen(() => import('./screens/details/ClassDetailsScreenReimagine'), 'ClassDetailsScreenReimagine'),
  },
  ClassBookingTACReimagine: {
    screen: lazyScreen(() => import('./screens/details/ClassBookingTACReimagine'), 'ClassBookingTACReimagine'),
  },
  ClassFiltersReimagine: {
    screen: lazyScreen(() => import('./screens/finderReimagine/ClassFiltersReimagine'), 'ClassFiltersReimagine'),
  },
  LocationTypeClassFilterReimagine: {
    screen: lazyScreen(() => import('./screens/finderReimagine/LocationFilterReimagine'), 'LocationFilterReimagine'),
    options: { title: 'Clubs' },
  },
  InstructorTypeClassFilterReimagine: {
    screen: lazyScreen(
      () => import('./screens/finderReimagine/InstructorFilterReimagine'),
      'InstructorFilterReimagine',
    ),
    options: { title: 'Instructors' },
  },
  ClassTypeClassFilterReimagine: {
    screen: lazyScreen(() => import('./screens/finderReimagine/ClassFilterReimagine'), 'ClassFilterReimagine'),
    options: { title: 'Class types' },
  },
};

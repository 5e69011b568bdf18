import { combineEpics } from '@/core/store/epics';
import { buildBookingEpics } from '@/feature/schedule/classes/epics/booking';
import { followBookings } from '@/feature/schedule/classes/epics/details';
import { buildFilterEpics } from '@/feature/schedule/classes/epics/filters';
import { buildLoadingEpics } from '@/feature/schedule/classes/epics/loading';
import { buildLocationsEpic } from '@/feature/schedule/classes/epics/locations';
import { buildNavigationEpics } from '@/feature/schedule/classes/epics/navigation';
import { classic, type Generation, redesigned } from '@/feature/schedule/classes/generations';

const buildEpics = (generation: Generation) =>
  combineEpics(
    buildLoadingEpics(generation),
    buildLocationsEpic(generation),
    buildNavigationEpics(generation),
    buildBookingEpics(generation),
    buildFilterEpics(generation),
  );

/** `followBookings` is included only here and not in `xolClassEpics`, because it handles the bookings of both looks. */
export const findAClassEpics = combineEpics(buildEpics(classic), followBookings);
export const xolClassEpics = buildEpics(redesigned);

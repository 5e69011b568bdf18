import { map, type Observable, share } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import { orGone } from '@/feature/schedule/appointments/orGone';
import { findAClassPaths as paths } from '@/feature/schedule/classes/paths';
import { isBooked } from '@/feature/schedule/classes/rules';
import type {
  AvailableClassesAnswer,
  AvailableClassesRequest,
  ClassBookingRequest,
  ClassFilterRequest,
  ClassFilterValues,
  ClassImageRequest,
  ClassRequest,
  ClassService,
  ClassServicesRequest,
  ClubClass,
  ConnectedLocation,
} from '@/feature/schedule/classes/types';

/** Converts an id to a string. The server sends ids as numbers or strings, and missing ones as `null` or 0. */
const text = (value: unknown) => (value ? String(value) : undefined);

const toClass = (sent: ClubClass): ClubClass => ({
  ...(Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== null)) as ClubClass),
  externalID: String(sent.externalID),
  externalApplicationID: String(sent.externalApplicationID),
  className: sent.className ?? sent.classTypeName ?? '',
  externalClassTypeID: text(sent.externalClassTypeID),
  externalTrainerID: text(sent.externalTrainerID),
  levelID: text(sent.levelID),
  waitlistID: text(sent.waitlistID),
  clientCount: sent.clientCount ?? 0,
  maxClients: sent.maxClients ?? 0,
});

/** Loads and books the classes of a club. */
export class FindAClassService {
  constructor(readonly service: RequestService) {}

  private read$<Data>(path: string, body?: object) {
    return this.service.read$<Data>({ url: `/${path}`, body }).pipe(onlyAccepted);
  }

  private clubs$?: Observable<{ locations: ConnectedLocation[] }>;

  /** Loads the clubs. Several epics do this at the start of the app, so calls at the same time share one request. */
  getConnectedLocations() {
    this.clubs$ ??= this.read$<{ locations: ConnectedLocation[] }>(paths.getConnectedLocations).pipe(
      map(({ data }) => ({ locations: readList(listIn(data, 'locations'), 'externalApplicationID', 'locationName') })),
      share(),
    );
    return this.clubs$;
  }

  getAvailableClasses$(body: AvailableClassesRequest) {
    return this.read$<Partial<AvailableClassesAnswer>>(paths.getAvailableClasses, body).pipe(
      map(({ data }): AvailableClassesAnswer & { received: number } => {
        const classes = readList(
          listIn(data, 'classes'),
          toClass,
          'externalID',
          'externalApplicationID',
          'startDate',
          'endDate',
        );
        // Count the invalid records too, although they are left out. Otherwise the next page would start at the wrong position.
        const received = data.classes?.length ?? 0;
        const total = data.total ?? body.start + received;
        return { classes, received, total, hasMore: data.hasMore ?? body.start + received < total };
      }),
    );
  }

  getClassByID(body: ClassRequest) {
    return this.read$<ClubClass>(paths.getClassByID, body).pipe(
      map(({ data }) => {
        // If the response doesn't name the club, use the club of the request, because the booking needs it.
        const sent = { ...data, externalApplicationID: data?.externalApplicationID ?? body.externalApplicationID };
        const [item] = readList([sent], toClass, 'externalID', 'startDate', 'endDate');
        if (!item) throw new Error('The answer holds no class');
        return item;
      }),
    );
  }

  /** Returns the URL of the picture for a class's type. Empty if there is none. */
  getEventTypeImage(body: ClassImageRequest) {
    return this.read$<{ imageUrl?: string | null }>(paths.getEventTypeImage, body).pipe(
      map(({ data }) => data.imageUrl ?? ''),
    );
  }

  /** Returns the services in the club's shop that can pay for a class. Empty if the member doesn't have to pay. */
  isPaidClassByID(body: ClassServicesRequest) {
    return this.read$<{ services: ClassService[] }>(paths.getServices, body).pipe(
      map(({ data }) => readList(data.services)),
    );
  }

  /**
   * Adds the member to a class or its waitlist. If there is no response, reloads the class to see whether it worked. If the
   * club has moved the class since the member saw it, they have to decide again.
   */
  private add$(
    path: string,
    body: ClassBookingRequest,
    seen: ClubClass | undefined,
    isThere: (item: ClubClass) => boolean,
  ) {
    const { eventID: externalID, externalApplicationID, userID } = body;
    const asked = { externalID, externalApplicationID, userID };
    const find$ = () => this.getClassByID(asked).pipe(map((item) => (isThere(item) ? item : undefined)));
    return this.service.add$<unknown, unknown, unknown, ClubClass>(
      {
        url: `/${path}`,
        record: records.clubClass(userID, seen?.startDate ?? externalID),
        read$: (own) => new FindAClassService(own).getClassByID(asked),
        seen: seen && { startDate: seen.startDate, endDate: seen.endDate, locationName: seen.locationName },
        edit: (item) => item,
        body: () => body,
      },
      { find$, duplicateKey: body },
    );
  }

  // If the member cancels a class and books it again, the server must get both requests in this order. So both wait
  // in the same queue, which is identified by the start of the class in UTC.

  bookClass(body: ClassBookingRequest, seen?: ClubClass) {
    return this.add$(paths.bookClass, body, seen, isBooked);
  }

  /** `classID` is the id of the booking, which is an appointment. */
  cancelClass(body: { classID: number; userID: number }, start = `booking ${body.classID}`) {
    const record = records.clubClass(body.userID, start);
    return this.service.remove$({ url: `/${paths.cancelClass}`, body, record }).pipe(orGone);
  }

  joinWaitlist(body: ClassBookingRequest, seen?: ClubClass) {
    return this.add$(paths.joinWaitlist, body, seen, ({ waitlistID }) => Boolean(waitlistID));
  }

  leaveWaitlist(body: { waitlistID: string; userID: number }, start = `waitlist ${body.waitlistID}`) {
    const record = records.clubClass(body.userID, start);
    return this.service.remove$({ url: `/${paths.leaveWaitlist}`, body, record }).pipe(orGone);
  }
}

export class ClassFiltersService {
  constructor(readonly service: RequestService) {}

  /** Loads the available options, which depend on the selected ones. */
  getFilterValues$(body: ClassFilterRequest) {
    return this.service.read$<Partial<ClassFilterValues>>({ url: `/${paths.getFilterValues}`, body }).pipe(
      onlyAccepted,
      map(
        ({ data }): ClassFilterValues => ({
          locations: readList(data.locations ?? [], 'locationID', 'locationName'),
          externalTrainers: readList(data.externalTrainers ?? [], 'externalTrainerID', 'instructorName'),
          classTypes: readList(data.classTypes ?? [], 'eventTypeId', 'name'),
          timeOfDays: data.timeOfDays ?? [],
        }),
      ),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    findAClassService: FindAClassService;
    classFilterService: ClassFiltersService;
  }
}

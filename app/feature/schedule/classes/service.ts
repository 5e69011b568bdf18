import { map, type Observable, share } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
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

/** Ids come as numbers or as texts, and what a class lacks as `null` or 0. */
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

/** The classes of a club. */
export class FindAClassService {
  constructor(readonly service: RequestService) {}

  private read$<Data>(path: string, body?: object) {
    return this.service.read$<Data>({ url: `/${path}`, body }).pipe(onlyAccepted);
  }

  private clubs$?: Observable<{ locations: ConnectedLocation[] }>;

  /** The clubs, and all lists that need one, ask at the same moment of a start: they share the answer. */
  getConnectedLocations() {
    this.clubs$ ??= this.read$<{ locations: ConnectedLocation[] }>(paths.getConnectedLocations).pipe(
      map(({ data }) => ({ locations: readList(data.locations, 'externalApplicationID', 'locationName') })),
      share(),
    );
    return this.clubs$;
  }

  getAvailableClasses$(body: AvailableClassesRequest) {
    return this.read$<Partial<AvailableClassesAnswer>>(paths.getAvailableClasses, body).pipe(
      map(({ data }): AvailableClassesAnswer & { received: number } => {
        const classes = readList(data.classes, toClass, 'externalID', 'externalApplicationID', 'startDate', 'endDate');
        // The next page begins after all that came, odd records included.
        const received = data.classes?.length ?? 0;
        const total = data.total ?? body.start + received;
        return { classes, received, total, hasMore: data.hasMore ?? body.start + received < total };
      }),
    );
  }

  getClassByID(body: ClassRequest) {
    return this.read$<ClubClass>(paths.getClassByID, body).pipe(
      map(({ data }) => {
        // The club that was asked stands for itself: the class is booked there.
        const sent = { ...data, externalApplicationID: data?.externalApplicationID ?? body.externalApplicationID };
        const [item] = readList([sent], toClass, 'externalID', 'startDate', 'endDate');
        if (!item) throw new Error('The answer holds no class');
        return item;
      }),
    );
  }

  /** The address of the picture of a class's type; empty when it has none. */
  getEventTypeImage(body: ClassImageRequest) {
    return this.read$<{ imageUrl?: string | null }>(paths.getEventTypeImage, body).pipe(
      map(({ data }) => data.imageUrl ?? ''),
    );
  }

  /** What of the club's shop pays for a class. None when the member needn't pay. */
  isPaidClassByID(body: ClassServicesRequest) {
    return this.read$<{ services: ClassService[] }>(paths.getServices, body).pipe(
      map(({ data }) => readList(data.services)),
    );
  }

  /**
   * What became of a booking without an answer the class itself tells. Where the club has moved it since the member has seen it,
   * they decide anew.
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
      { find$, wish: body },
    );
  }

  // Who gives up a class and books it again is in: its start, in UTC, tells which changes are about the same one.

  bookClass(body: ClassBookingRequest, seen?: ClubClass) {
    return this.add$(paths.bookClass, body, seen, isBooked);
  }

  /** `classID` is that of the booking, an appointment. */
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

  /** What can be chosen from, given what is chosen already. */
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

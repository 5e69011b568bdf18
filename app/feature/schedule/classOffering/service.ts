import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import { classOfferingPaths as paths } from '@/feature/schedule/classOffering/paths';
import type { ClassOffering, ClassOfferingQuery } from '@/feature/schedule/classOffering/types';

const toOffering = (sent: ClassOffering): ClassOffering => ({
  ...sent,
  appointmentType: { ...sent.appointmentType },
  organizer: {
    ...sent.organizer,
    firstName: sent.organizer?.firstName ?? '',
    lastName: sent.organizer?.lastName ?? '',
  },
  attendents: readList(sent.attendents ?? [], 'id'),
  attendentsCount: sent.attendentsCount ?? sent.attendents?.length ?? 0,
  location: sent.location ?? undefined,
  notes: sent.notes ?? undefined,
});

const needed = ['appointmentID', 'startDate', 'endDate', 'appointmentType'] as const;

/** Loads and books the classes that clients can book with their trainers. */
export class ClassOfferingService {
  constructor(readonly service: RequestService) {}

  private read$<Data>(path: string, body: object) {
    return this.service.read$<Data>({ url: `/${path}`, body }).pipe(onlyAccepted);
  }

  classOfferingList$(query: ClassOfferingQuery) {
    return this.read$<{ classes?: ClassOffering[]; total?: number }>(paths.getList, query).pipe(
      map(({ data }) => {
        // Count the invalid records too, although they are left out. Otherwise the next page would start at the wrong position.
        const received = data.classes?.length ?? 0;
        const classes = readList(listIn(data, 'classes'), toOffering, ...needed);
        return { classes, received, total: data.total ?? query.start + received };
      }),
    );
  }

  getClassOffering$(body: { clientID: number; appointmentID: number }) {
    return this.read$<ClassOffering>(paths.get, body).pipe(
      map(({ data }) => {
        const [offering] = readList([data], toOffering, ...needed);
        if (!offering) throw new Error('The answer holds no class');
        return offering;
      }),
    );
  }

  /** Books a class, but only if it is still at the time that the client saw. */
  selfBookClass$(appointmentID: number, clientID: number, startDate?: string) {
    const find$ = () =>
      this.getClassOffering$({ clientID, appointmentID }).pipe(
        map((offering) => (offering.isClientAlreadyBooked ? offering : undefined)),
      );
    return this.service.add$<unknown, unknown, unknown, ClassOffering>(
      {
        url: `/${paths.selfBook}`,
        record: records.appointment(appointmentID),
        read$: (own) => new ClassOfferingService(own).getClassOffering$({ clientID, appointmentID }),
        seen: startDate === undefined ? undefined : { startDate },
        edit: (offering) => offering,
        body: () => ({ appointmentID }),
      },
      { find$, duplicateKey: [clientID, appointmentID] },
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    classOfferingService: ClassOfferingService;
  }
}

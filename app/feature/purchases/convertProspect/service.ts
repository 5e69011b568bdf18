/*
 * Sends the join flow's two requests, one that reads a plan's questions and one that submits the
 * guest's data.
 */
import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { convertProspectPaths as paths } from '@/feature/purchases/convertProspect/paths';
import type { ConvertProspectRequest, DemographicField } from '@/feature/purchases/convertProspect/types';
import type { Noted } from '@/feature/purchases/payments/notes';

export class ConvertProspectService {
  constructor(private readonly service: RequestService) {}

  fetchDemographicFields$(paymentPlanId: string) {
    // `onlyAccepted` stands before `map`, so only a reply that gets through it is unpacked into a
    // list.
    return this.service.read$<DemographicField[]>({ url: paths.getDemographicFields, body: { paymentPlanId } }).pipe(
      onlyAccepted,
      map(({ data }) => readList(data, 'fieldOptionCode')),
    );
  }

  /**
   * Goes through `charge$`, not `read$`, and hands on the caller's `note` beside the request.
   */
  convertPropsect$(body: ConvertProspectRequest, note: Noted) {
    return this.service.charge$({ url: paths.convertProspect, body }, note);
  }
}

/**
 * Merges into the interface for type checking only; it creates no instance.
 */
declare module '@/core/store/state' {
  interface Services {
    convertProspectService: ConvertProspectService;
  }
}

import { map } from 'rxjs';
import { filePaths } from '@/core/files/paths';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import { attachmentPaths } from '@/feature/people/attachments/paths';
import { type AttachmentFile, USER_ATTACHMENT } from '@/feature/people/attachments/types';

/** Requests for the files that staff store for a client. */
export class AttachmentService {
  constructor(readonly service: RequestService) {}

  private send$<Data>(url: string, body: object) {
    return this.service.read$<Data>({ url, body }).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }

  /** The newest file comes first. */
  getList$(attachTo: number) {
    const body = { attachType: USER_ATTACHMENT, attachTo };
    return this.send$<{ files?: AttachmentFile[] }>(attachmentPaths.getList, body).pipe(
      map((data) => readList(listIn(data, 'files'), 'id')),
    );
  }

  delete$(file: { id: number; attachType: string; attachTo: number }) {
    return this.service.remove$({
      url: filePaths.delete,
      body: file,
      record: records.file(file.id),
      validFor: 'always',
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    attachmentService: AttachmentService;
  }
}

import { map } from 'rxjs';
import { filePaths } from '@/core/files/paths';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { attachmentPaths } from '@/feature/attachments/paths';
import { type AttachmentFile, USER_ATTACHMENT } from '@/feature/attachments/types';

/** The files that staff keep with a client. */
export class AttachmentService {
  constructor(readonly service: RequestService) {}

  /** The server may refuse with a code in place of a status. */
  private send$<Data extends object>(url: string, body: object) {
    return this.service.fetch$<Data & { code?: number }>({ url, body }).pipe(
      map((response) => {
        if (response.data?.code) throw Object.assign(new Error('The server has refused a file request'), { response });
        return response.data;
      }),
    );
  }

  /** Newest first. */
  getList$(attachTo: number) {
    const body = { attachType: USER_ATTACHMENT, attachTo };
    return this.send$<{ files?: AttachmentFile[] }>(attachmentPaths.getList, body).pipe(
      map(({ files }) => readList(files, 'id')),
    );
  }

  delete$(file: { id: number; attachType: string; attachTo: number }) {
    return this.send$(filePaths.delete, file);
  }
}

declare module '@/core/store/state' {
  interface Services {
    attachmentService: AttachmentService;
  }
}

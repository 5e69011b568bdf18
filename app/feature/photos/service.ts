import type { RequestService } from '@/core/server/RequestService';
import { photoPaths as paths } from '@/feature/photos/paths';
import type { PhotoDay } from '@/feature/photos/types';

/** Progress photos. */
export class PhotoService {
  constructor(readonly service: RequestService) {}

  /** The day that the photo was taken on. */
  getAllbyId$(photoID: number) {
    return this.service.fetch$<{ photos?: PhotoDay[] }>({ url: `/${paths.getPhotoListByDate}`, body: { photoID } });
  }

  getByDate$(userid: number, date: string) {
    return this.service.fetch$<{ data?: PhotoDay[] }>({ url: `/${paths.getThumbnailsByDate}`, body: { userid, date } });
  }

  delete$(userid: number, photoid: number[]) {
    return this.service.fetch$({ url: `/${paths.delete}`, body: { userid, photoid } });
  }

  /** Moves all photos of the day whose first one this is. */
  move$(firstPhotoID: number, date: string) {
    return this.service.fetch$({ url: `/${paths.move}`, body: { firstPhotoID, date } });
  }
}

declare module '@/core/store/state' {
  interface Services {
    PhotoService: PhotoService;
  }
}

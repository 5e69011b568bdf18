import { map, type Observable } from 'rxjs';
import { uploadService } from '@/core/files/uploadService';
import { NotThere } from '@/core/server/failures';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Result } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { getPhotoIDs } from '@/feature/progress/photos/days';
import { photoPaths as paths } from '@/feature/progress/photos/paths';
import { type PhotoDay, type PhotoToUpload, type PoseName, poses } from '@/feature/progress/photos/types';

type DaysAnswer = { photos?: PhotoDay[] };

/** A day that has lost its photos is none. */
const readDays = (days?: PhotoDay[]) => readList(days, 'date').filter((day) => getPhotoIDs([day]).length > 0);

/** Progress photos, by day. */
export class PhotoService {
  constructor(readonly service: RequestService) {}

  private getDays$(url: string, body: object): Observable<PhotoDay[]> {
    return this.service
      .read$<DaysAnswer>({ url: `/${url}`, body })
      .pipe(map(({ data }: Result<DaysAnswer>) => readDays(data.photos)));
  }

  /** So many days, newest first. The newest `startDay` of them are left out. */
  getList$(userID: number, count: number, startDay = 0) {
    return this.getDays$(paths.getList, { userID, count, startDay });
  }

  getStartEndList$(userID: number, startDate: string, endDate: string) {
    return this.getDays$(paths.getList, { userID, startDate, endDate });
  }

  /** So many days before that one. */
  getPreviousList$(userID: number, startDate: string, previous: number) {
    return this.getDays$(paths.getList, { userID, startDate, previous });
  }

  /** The day that the photo was taken on. */
  getAllbyId$(photoID: number) {
    return this.getDays$(paths.getPhotoListByDate, { photoID });
  }

  delete$(userid: number, photoid: number[]) {
    return this.service.remove$({
      url: `/${paths.delete}`,
      body: { userid, photoid },
      record: records.photos(photoid[0]),
    });
  }

  /** Moves all photos of the day whose first one this is, as long as they are those that were `seen`. */
  move$(firstPhotoID: number, date: string, seen?: Partial<Record<PoseName, number>>) {
    return this.service.set$<unknown, PhotoDay>({
      url: `/${paths.move}`,
      record: records.photos(firstPhotoID),
      read$: (own) =>
        new PhotoService(own).getAllbyId$(firstPhotoID).pipe(
          map(([day]) => {
            if (day) return day;
            throw new NotThere('These photos are gone');
          }),
        ),
      seen: seen && Object.fromEntries(poses.map((pose) => [pose, seen[pose]])),
      body: { firstPhotoID, date },
      isPlain: true,
    });
  }

  /** Sends a photo, which takes the place of one of the same day and pose: its progress, then the answer. */
  uploadPhoto$(
    userID: number,
    date: string,
    { pose, fileInfo: { path, size } }: PhotoToUpload,
    progress: (percent: number) => Action,
  ) {
    const url = `${this.service.host}/${paths.upload}/?userID=${userID}&pose=${pose}&date=${date}&fileSize=${size}`;
    return this.service.authorize$((headers) =>
      uploadService.uploadRaw({
        params: { url, path, headers: { ...headers, 'Content-Type': 'image/jpeg' } },
        method: 'POST',
        progress,
        interval: 50,
      }),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    PhotoService: PhotoService;
  }
}

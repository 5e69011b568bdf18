import { map, type Observable } from 'rxjs';
import { uploadService } from '@/core/files/uploadService';
import { NotThere } from '@/core/server/failures';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Result } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { getPhotoIDs } from '@/feature/progress/photos/days';
import { photoPaths as paths } from '@/feature/progress/photos/paths';
import { type PhotoDay, type PhotoToUpload, type PoseName, poses } from '@/feature/progress/photos/types';

type DaysAnswer = { photos?: PhotoDay[] };

/** Removes days without photos. */
const readDays = (days?: PhotoDay[]) => readList(days, 'date').filter((day) => getPhotoIDs([day]).length > 0);

/** Loads, moves, deletes and uploads progress photos. */
export class PhotoService {
  constructor(readonly service: RequestService) {}

  private getDays$(url: string, body: object): Observable<PhotoDay[]> {
    return this.service
      .read$<DaysAnswer>({ url: `/${url}`, body })
      .pipe(map(({ data }: Result<DaysAnswer>) => readDays(listIn(data, 'photos'))));
  }

  /** Loads `count` days, the newest first. Skips the newest `startDay` days. */
  getList$(userID: number, count: number, startDay = 0) {
    return this.getDays$(paths.getList, { userID, count, startDay });
  }

  getStartEndList$(userID: number, startDate: string, endDate: string) {
    return this.getDays$(paths.getList, { userID, startDate, endDate });
  }

  /** Loads a number of days before the given one. */
  getPreviousList$(userID: number, startDate: string, previous: number) {
    return this.getDays$(paths.getList, { userID, startDate, previous });
  }

  /** Loads the day of a photo. */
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

  /**
   * Moves all photos of a day. `firstPhotoID` is the day's first photo. Fails if the photos differ from those that the user has
   * `seen`.
   */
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

  /**
   * Uploads a photo, and emits its progress, then the response. The photo replaces an existing one with the same day and pose.
   */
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

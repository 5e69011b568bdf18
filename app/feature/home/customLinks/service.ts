import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { customLinkPaths as paths } from '@/feature/home/customLinks/paths';
import type { CustomLink, WidgetLocation } from '@/feature/home/customLinks/types';

export class CustomLinksService {
  constructor(private readonly service: RequestService) {}

  getCustomLinks$(body: { userID: number; widgetLocation: WidgetLocation }) {
    return this.service
      .read$<{ customLinks: CustomLink[]; sectionTitle?: string }>({ url: `/${paths.getCustomLinks}`, body })
      .pipe(
        map(({ data }) => ({
          customLinks: readList(listIn(data, 'customLinks'), 'type'),
          sectionTitle: data.sectionTitle ?? '',
        })),
      );
  }
}

declare module '@/core/store/state' {
  interface Services {
    customLinksService: CustomLinksService;
  }
}

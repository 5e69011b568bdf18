import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import type { FmsRecord, FmsType } from '@/feature/progress/fms/types';
import { graphPaths as paths } from '@/feature/progress/graphs/paths';
import type { BodyStatsGraphType, GraphEntry } from '@/feature/progress/graphs/types';

type Span = { userid: number; startDate: string; endDate: string };
type Point = Partial<GraphEntry> & { score?: number };

export type ScoredScreen = Pick<FmsRecord, 'id' | 'date'> & Partial<Pick<FmsRecord, 'score' | 'exercises'>>;

export class GraphsService {
  constructor(readonly service: RequestService) {}

  /** Loads the values of a measure, the oldest first. If no unit is given, the response contains the unit of the values. */
  getBodystats$(body: Span & { type: BodyStatsGraphType | 'bloodPressureDiastolic'; unit?: string }) {
    return this.service.read$<{ points?: Point[]; unit?: string }>({ url: paths.getBodystats, body }).pipe(
      map(({ data }) => ({
        points: readList(listIn(data, 'points'), 'id', 'date').flatMap(
          ({ id = 0, date = '', score, value = score }): GraphEntry[] =>
            value === undefined ? [] : [{ id, date, value }],
        ),
        unit: data.unit,
      })),
    );
  }

  /** Loads the completed movement screenings of a type. */
  getFMS$(body: Span & { type: FmsType; view: 'date'; unitBodystats: string }) {
    return this.service
      .read$<{ fms?: ScoredScreen[] }>({ url: paths.getFMS, body })
      .pipe(map(({ data }) => readList(listIn(data, 'fms'), 'id', 'date')));
  }
}

declare module '@/core/store/state' {
  interface Services {
    GraphsService: GraphsService;
  }
}

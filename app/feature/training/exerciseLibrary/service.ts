import { firstValueFrom, map, type Observable } from 'rxjs';
import { searchEither$ } from '@/common/search/plainSigns';
import type { UnitsRecord } from '@/common/units/types';
import { readExercise } from '@/common/workouts/readExercises';
import type { Exercise, ExerciseBestStats, Filter, PastStatsDay } from '@/common/workouts/types';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, Lookup, RequestOptions } from '@/core/server/types';
import { exercisePaths as paths } from '@/feature/training/exerciseLibrary/paths';
import { buildTags, noTags } from '@/feature/training/exerciseLibrary/tags';
import type { ExerciseFields, ExerciseTagRecord } from '@/feature/training/exerciseLibrary/types';

/** In milliseconds. Past results are additional information, so the app doesn't wait long for them. */
const PAST_STATS_TIMEOUT = 10_000;

type Units = Pick<UnitsRecord, 'unitWeight' | 'unitDistance'>;
type StatsOf = { userID: number; exerciseID: number } & Units;
/** A part of a list. `start` is the position of the first item, and counts from 1. */
type Page = { start?: number; count?: number };

export type ExerciseSearch = Page & {
  phrase?: string;
  filters?: Partial<Record<Filter, string[]>>;
  sortBy?: string;
};
export type NewExercise = Pick<Exercise, 'name' | 'description' | 'recordType' | 'tags' | 'videoType'>;

/**
 * Returns a text that identifies an exercise's video. Leaves out the query of each URL, because it can differ in each
 * response.
 */
export const videoOf = ({ media, videoType, videoUrl }: Pick<Exercise, 'media' | 'videoType' | 'videoUrl'>) =>
  videoType === 'none' ? undefined : JSON.stringify([media?.videoUrl, videoUrl]).replace(/\?[^"]*/g, '');
/**
 * What the user has seen of an exercise. It is compared with the server's version before a change, so that the change
 * doesn't overwrite another user's edits.
 */
export type SeenExercise = Pick<Exercise, 'description'> & { tags?: ExerciseTagRecord; video?: string };
type SentTags = NonNullable<Exercise['tags']>;
/** `others` are the tags of groups that the editor doesn't show. */
type TagsToSave = ExerciseTagRecord & { others?: SentTags };

/** Loads and changes the exercises of the library: the built-in ones and those that the business has created. */
export class ExerciseService {
  constructor(readonly service: RequestService) {}

  private send$<Data>(request: RequestOptions) {
    return this.service.read$<Data>(request).pipe(onlyAccepted);
  }

  private ownUnits(): Units {
    const { unitWeight, unitDistance } = this.service.units() as Units;
    return { unitWeight, unitDistance };
  }

  get$(id: number) {
    return this.send$<Exercise>({ url: `/${paths.get}`, body: { id } }).pipe(
      map(({ data }) => {
        if (data.id !== id) throw new Error('The answer is another exercise, or none');
        return { data: readExercise(data) };
      }),
    );
  }

  search$({ phrase = '', filters = {}, sortBy = '', start = 1, count = 50 }: ExerciseSearch = {}) {
    const ask$ = (text: string) => {
      const body = { phrase: text, filters, sortBy, start, count };
      return this.send$<{ exercises: Exercise[]; total: number }>({ url: `/${paths.search}`, body }).pipe(
        map(({ data }) => ({
          data: { ...data, exercises: readList(listIn(data, 'exercises'), readExercise, 'id', 'name') },
        })),
      );
    };
    return searchEither$(phrase, ask$, ({ data }) => data.total || data.exercises.length);
  }

  /** Adds an exercise and returns its id. */
  add$({ name, description, recordType, tags, videoType }: NewExercise, look: Lookup<number>) {
    const body = { name, description, recordType, tags, videoType };
    return this.service.add$({ url: `/${paths.add}`, body }, look, ({ id }: { id: number }) => id);
  }

  set$(id: number, fields: Omit<ExerciseFields, 'description'>) {
    const body = { ...fields, id };
    return this.service.set$({ url: `/${paths.set}`, body, isPlain: true, record: records.exercise(id) });
  }

  setDescription$(id: number, edit: Edit<Pick<Exercise, 'description'>>) {
    return this.service.set$({
      url: `/${paths.set}`,
      record: records.exercise(id),
      read$: (own) =>
        new ExerciseService(own)
          .get$(id)
          .pipe(map(({ data: { description } }): Pick<Exercise, 'description'> => ({ description }))),
      edit,
      texts: ['description'],
      body: ({ description }) => ({ id, description }),
    });
  }

  /** Saves the tags that the editor shows. Keeps those of other groups, which newer versions may have. */
  setTags$(id: number, edit: Edit<TagsToSave>, toTags: (record: ExerciseTagRecord) => SentTags) {
    return this.service.set$({
      url: `/${paths.set}`,
      record: records.exercise(id),
      read$: (own) =>
        new ExerciseService(own).get$(id).pipe(
          map(
            ({ data }): TagsToSave => ({
              ...buildTags(data),
              others: data.tags?.filter(({ type }) => !(type in noTags)),
            }),
          ),
        ),
      edit,
      texts: [],
      body: ({ others = [], ...record }) => ({ id, tags: [...toTags(record), ...others] }),
    });
  }

  /**
   * Returns request options that compare the exercise on the server with what the user has `seen`. If the server has
   * content that the user hasn't seen, the change isn't sent.
   */
  private whileSeen(id: number, seen?: SeenExercise) {
    const read$ = (own: RequestService): Observable<SeenExercise> =>
      new ExerciseService(own)
        .get$(id)
        .pipe(map(({ data }) => ({ description: data.description, tags: buildTags(data), video: videoOf(data) })));
    return { record: records.exercise(id), read$, seen };
  }

  removeVideo$(id: number, seen?: Pick<SeenExercise, 'video'>) {
    return this.service.set$({
      ...this.whileSeen(id, seen && { video: seen.video }),
      url: `/${paths.set}`,
      body: { id, videoType: 'none' },
    });
  }

  delete$(id: number, seen?: SeenExercise) {
    return this.service.remove$({
      ...this.whileSeen(id, seen),
      url: `/${paths.delete}`,
      body: { id },
      replacesPending: true,
    });
  }

  getBestStats$(userID: number, exerciseID: number, units = this.ownUnits()) {
    const body = { userID, exerciseID, ...units };
    return this.send$<{ bestStats: ExerciseBestStats }>({ url: `/${paths.getBestStats}`, body });
  }

  async getBestStats({ userID, exerciseID, ...units }: StatsOf) {
    return (await firstValueFrom(this.getBestStats$(userID, exerciseID, units))).data;
  }

  private fetchPastStats$(body: StatsOf & Required<Page>, timeout?: number) {
    return this.send$<{ pastStats?: PastStatsDay[] }>({ url: `/${paths.getPastStats}`, body, timeout }).pipe(
      map(({ data }) => ({ data: { pastStats: data.pastStats && readList(data.pastStats, 'date') } })),
    );
  }

  /** Loads the user's results of an exercise by day, newest first. */
  getPastStats$(userID: number, exerciseID: number, start = 1, count = 30) {
    return this.fetchPastStats$({ userID, exerciseID, start, count, ...this.ownUnits() }, PAST_STATS_TIMEOUT);
  }

  async getPastStats({ start = 1, count = 30, ...about }: StatsOf & Page) {
    return (await firstValueFrom(this.fetchPastStats$({ ...about, start, count }))).data;
  }

  /** `photoIndex` counts from 0. */
  async getExerciseImage(id: number, size: string, photoIndex: number) {
    const body = { id, size, photoIndex };
    return (await firstValueFrom(this.service.read$({ url: `/${paths.getExerciseImage}`, body }))).data;
  }
}

declare module '@/core/store/state' {
  interface Services {
    exerciseService: ExerciseService;
  }
}

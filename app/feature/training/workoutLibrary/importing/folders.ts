import type { ImageSourcePropType } from 'react-native';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';

/** What folds out under its title: other folders, or workouts. */
export type Folder = {
  key: string;
  title: string;
  icon: ImageSourcePropType;
  /** What it says when nothing is in it. */
  emptyText: string;
  /** Absent until it has come, and `null` when it could not be loaded. */
  content?: Folder[] | { workouts: PlanWorkout[]; total: number } | null;
  /** Loads the content. */
  load: () => void;
  /** Loads the next page. */
  loadMore?: () => void;
  /** One is on its way. */
  isLoadingMore?: boolean;
};

/** A line of the list in which the folders are shown. `depth` is how many folders it lies in. */
export type Row = { key: string; depth: number } & (
  | { kind: 'folder'; folder: Folder; isOpen: boolean }
  | { kind: 'workout'; workout: PlanWorkout }
  | { kind: 'empty'; text: string }
  | { kind: 'loading' }
  | { kind: 'failed'; retry: () => void }
  | { kind: 'more'; loadMore: () => void; isLoading: boolean }
);

/** One flat list of all that is open, so that thousands of workouts scroll like a few. */
export const toRows = (folders: readonly Folder[], open: ReadonlySet<string>, depth = 0): Row[] =>
  folders.flatMap((folder): Row[] => {
    const { key, content, emptyText, load, loadMore, isLoadingMore = false } = folder;
    const isOpen = open.has(key);
    const head: Row = { kind: 'folder', key, depth, folder, isOpen };
    if (!isOpen) return [head];
    const inside = { key: `${key} state`, depth: depth + 1 };
    if (content === undefined) return [head, { ...inside, kind: 'loading' }];
    if (content === null) return [head, { ...inside, kind: 'failed', retry: load }];
    if (Array.isArray(content)) {
      return content.length
        ? [head, ...toRows(content, open, depth + 1)]
        : [head, { ...inside, kind: 'empty', text: emptyText }];
    }
    const { workouts, total } = content;
    if (!workouts.length) return [head, { ...inside, kind: 'empty', text: emptyText }];
    const rows = workouts.map(
      (workout): Row => ({ kind: 'workout', key: `${key} ${workout.id}`, depth: depth + 1, workout }),
    );
    const isWhole = workouts.length >= total || !loadMore;
    // A new key for every page makes a new row, which asks for the next one.
    if (isWhole) return [head, ...rows];
    const nextKey = `${key} after ${workouts.length}`;
    return [head, ...rows, { ...inside, kind: 'more', key: nextKey, loadMore, isLoading: isLoadingMore }];
  });

import type { ImageSourcePropType } from 'react-native';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';

/** A folder in the list. It contains other folders or workouts. */
export type Folder = {
  key: string;
  title: string;
  icon: ImageSourcePropType;
  /** Shown if the folder is empty. */
  emptyText: string;
  /** `undefined` until the content is loaded, and `null` after an error. */
  content?: Folder[] | { workouts: PlanWorkout[]; total: number } | null;
  /** Loads the content. */
  load: () => void;
  /** Loads the next page. */
  loadMore?: () => void;
  /** True while the next page is loading. */
  isLoadingMore?: boolean;
};

/** A row of the list. `depth` is the number of folders around it. */
export type Row = { key: string; depth: number } & (
  | { kind: 'folder'; folder: Folder; isOpen: boolean }
  | { kind: 'workout'; workout: PlanWorkout }
  | { kind: 'empty'; text: string }
  | { kind: 'loading' }
  | { kind: 'failed'; retry: () => void }
  | { kind: 'more'; loadMore: () => void; isLoading: boolean }
);

/** Returns all visible rows of the open folders as one flat list, so that it scrolls smoothly with thousands of workouts. */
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
    // If there are more pages, the last row loads the next page when it is rendered. Its key changes with each page,
    // because only a new row loads a page.
    if (isWhole) return [head, ...rows];
    const nextKey = `${key} after ${workouts.length}`;
    return [head, ...rows, { ...inside, kind: 'more', key: nextKey, loadMore, isLoading: isLoadingMore }];
  });

import { useMemo } from 'react';
import { daysBetween, getCurrentDate } from '@/common/dates/timeHelpers';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { usePhotoSource } from '@/feature/progress/photos/usePhotoSource';
import { tileActions } from '@/feature/progress/progressTiles/tileActions';
import type { FigureKind, TileData } from '@/feature/progress/progressTiles/types';

const { restingHeartRate, tiles: names } = strings.clientDashboard;

type Figure = Partial<TileData> & { title: string; inProgress?: boolean };

/** Returns the data of a tile with a number. The result changes only when this tile's data changes. */
export const useTileData = (kind: FigureKind): Figure => {
  const { key } = tileActions[kind];
  const entry = useAppSelector(({ clientDashboard }: RootState) => clientDashboard.progress[key]);
  return useMemo(
    () => ({ title: kind === 'restingHeartRate' ? restingHeartRate : names[kind], ...entry }),
    [kind, entry],
  );
};

/** In days. The tile doesn't show photos that are older, because the client may look different by now. */
const NEW_FOR = 90;

export const usePhotosTile = () => {
  const { links, inProgress = false } = useAppSelector(({ clientDashboard }) => clientDashboard.progress.photos) ?? {};
  const getSource = usePhotoSource(useAppSelector(User.id));
  const { getIds = [], lastRecordedDate } = links ?? {};
  const isNew = !!lastRecordedDate && daysBetween(lastRecordedDate, getCurrentDate()) + 1 < NEW_FOR;
  return { title: names.progressPhoto, sources: isNew ? getIds.map(getSource) : [], lastRecordedDate, inProgress };
};

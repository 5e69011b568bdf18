import { createSelector } from 'reselect';
import type { DashTile } from '@/common/user/requests/types';
import { strings } from '@/core/strings/strings';
import {
  DEFAULT_CONFIGURATION,
  getShownTiles,
  selectedTilesConfiguration,
  tilesToFilter,
} from '@/feature/progress/progressTiles/selectors';
import { TILES, type TileKind } from '@/feature/progress/progressTiles/types';

/** A section of the dialog for arranging tiles: the tiles on the home, or the hidden ones. */
export type MenuSection = { title: string; nullText: string; data: { id: TileKind; title: string }[] };

const { hidden, hiddenNull, onDashboard, onDashboardNull, tiles: names } = strings.clientDashboard;

const toItems = (kinds: readonly TileKind[]) => kinds.map((id) => ({ id, title: names[id] }));

export const tilesConfigurationSectionList = createSelector(
  [getShownTiles, tilesToFilter],
  (shown, filtered): MenuSection[] => {
    const others = selectedTilesConfiguration(DEFAULT_CONFIGURATION, [...filtered, ...shown]);
    return [
      { title: onDashboard, nullText: onDashboardNull, data: toItems(shown) },
      { title: hidden, nullText: hiddenNull, data: toItems(others) },
    ];
  },
);

/**
 * Returns the configuration to save. Tiles that this version doesn't know are kept, because a newer version of the app has
 * added them.
 */
export const toTiles = ([shown]: readonly MenuSection[], saved: DashTile[] | null): DashTile[] => [
  ...shown.data.map(({ id }) => ({ type: id })),
  ...(saved ?? []).filter(({ type }) => !(type in TILES)),
];

type MoveEvent = Record<'fromSection' | 'fromPosition' | 'toSection' | 'toPosition', number>;

export const moveItem = (sections: readonly MenuSection[], move: MoveEvent): MenuSection[] => {
  const moved = sections.map((section) => ({ ...section, data: [...section.data] }));
  const [item] = moved[move.fromSection].data.splice(move.fromPosition, 1);
  moved[move.toSection].data.splice(move.toPosition, 0, item);
  return moved;
};

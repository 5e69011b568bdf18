import { createSelector } from 'reselect';
import type { DashTile } from '@/common/user/requests/types';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { TILES, type TileKind } from '@/feature/progress/progressTiles/types';

export const getTodoNutrition = ({ clientDashboard }: RootState) => clientDashboard.todo.nutrition;
export const getTodoGoal = ({ clientDashboard }: RootState) => clientDashboard.todo.goal;
export const isTodoInProgress = ({ clientDashboard }: RootState) => clientDashboard.todo.inProgress;

export const getAccomplishments = ({ clientDashboard }: RootState) => clientDashboard.accomplishments.data;
export const getAccomplishmentIds = ({ clientDashboard }: RootState) => clientDashboard.accomplishments.allIds;
export const isNextAccomplishmentsInProgress = ({ clientDashboard }: RootState) =>
  clientDashboard.accomplishments.bottomInProgress;

const isKnown = (type: string): type is TileKind => type in TILES;

/** The default tiles, for a client without a configuration. */
export const DEFAULT_CONFIGURATION: DashTile[] = Object.values(TILES).map((type) => ({ type }));

/** The configuration as the server has sent it. It may contain tiles that this version doesn't know. */
export const getTilesConfigurationState = ({ clientDashboard }: RootState) => clientDashboard.configuration.tiles;

const NONE: TileKind[] = [];
const OF_TRAINERS: TileKind[] = [TILES.fmsScore];
/** Returns the tiles that are hidden from the signed-in user. Clients don't see the scores of movement screenings. */
export const tilesToFilter = (state: RootState) => (User.isClient(state) ? OF_TRAINERS : NONE);

/**
 * Returns the kinds of tiles in a configuration, in the same order. Leaves out hidden ones and those that this version doesn't
 * know.
 */
export const selectedTilesConfiguration = (tiles: DashTile[] | null, hidden: readonly TileKind[]) => {
  const kinds = new Set((tiles ?? DEFAULT_CONFIGURATION).map(({ type }) => type));
  return [...kinds].filter(isKnown).filter((kind) => !hidden.includes(kind));
};

/** The tiles on the home, in their order. */
export const getShownTiles = createSelector([getTilesConfigurationState, tilesToFilter], selectedTilesConfiguration);

import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { TileCard } from '@/feature/progress/progressTiles/components/TileCard';
import { TileChart } from '@/feature/progress/progressTiles/components/TileChart';
import { TileFigure } from '@/feature/progress/progressTiles/components/TileFigure';
import { openTile } from '@/feature/progress/progressTiles/openTile';
import type { TileSize } from '@/feature/progress/progressTiles/tileSize';
import { type FigureKind, TILES, type TileKind } from '@/feature/progress/progressTiles/types';
import { usePhotosTile, useTileData } from '@/feature/progress/progressTiles/useTileData';
import { Image } from '@/ui/images/Image';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props<Kind> = { type: Kind; size: TileSize };

const FigureTile = ({ type: kind, size }: Props<FigureKind>) => {
  const dispatch = useDispatch();
  const data = useTileData(kind);
  const { graphData = [], graphDataAdditional, inProgress = false, lastRecordedDate, title } = data;
  const hasData = graphData.length > 0;
  return (
    <TileCard
      chart={hasData && <TileChart additionalPoints={graphDataAdditional} points={graphData} width={size.width} />}
      date={lastRecordedDate}
      isLoading={inProgress && !hasData}
      onPress={() => dispatch(openTile(kind, data.type))}
      size={size}
      title={title}
    >
      {hasData ? <TileFigure {...data} width={size.width} /> : <AnimatedLabel style={styles.noData}>...</AnimatedLabel>}
    </TileCard>
  );
};

const LARGEST_PHOTO = 40;
const PLACES = [0, 1, 2];

const PhotosTile = ({ type, size }: Props<typeof TILES.progressPhoto>) => {
  const dispatch = useDispatch();
  const { inProgress, lastRecordedDate, sources, title } = usePhotosTile();
  const side = Math.min(LARGEST_PHOTO, Math.floor((size.width * 0.78 - 20) / PLACES.length));
  const square = { width: side, height: side };
  return (
    <TileCard
      date={sources.length ? lastRecordedDate : undefined}
      isLoading={inProgress && !sources.length}
      onPress={() => dispatch(openTile(type))}
      size={size}
      title={title}
    >
      <View style={styles.photos}>
        {PLACES.map((place) => (
          <View key={place} style={[styles.photo, square]}>
            {sources[place] && <Image key={sources[place].uri} source={sources[place]} style={square} />}
          </View>
        ))}
      </View>
    </TileCard>
  );
};

/** A tile with one measure on the home. A press opens its details. */
export const ProgressTile = memo(({ type, size }: Props<TileKind>) =>
  type === TILES.progressPhoto ? <PhotosTile size={size} type={type} /> : <FigureTile size={size} type={type} />,
);

const { gray, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  noData: { fontSize: 24, lineHeight: 28, color: gray },
  photos: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'flex-end' },
  photo: { borderRadius: 4, overflow: 'hidden', backgroundColor: lightGray },
});

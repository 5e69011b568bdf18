import { Image, StyleSheet, View } from 'react-native';
import { getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Gallery } from '@/feature/progress/photos/components/gallery/Gallery';
import { Photo } from '@/feature/progress/photos/components/gallery/Photo';
import type { Turn } from '@/feature/progress/photos/components/gallery/useTurnedLayout';
import { pickImage } from '@/feature/progress/photos/images';
import type { PhotoDay, PoseName } from '@/feature/progress/photos/types';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { PureButton } from '@/ui/buttons/PureButton';
import { navbarImages } from '@/ui/navbar/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  userID: number;
  days: readonly PhotoDay[];
  pose: PoseName;
  sex?: string;
  index: number;
  onIndexChange: (index: number) => void;
  itemWidth: number;
  turn: Turn;
  onAdd: (date: string) => void;
  /** Hides the buttons while a picture of the view is taken. The photo and its date stay. */
  controlsHide: boolean;
};

/** A slider through the days, the newest first, with the photos of one pose. */
export const PhotoSlider = ({
  userID,
  days,
  pose,
  sex,
  index,
  onIndexChange,
  itemWidth,
  turn,
  onAdd,
  controlsHide,
}: Props) => {
  const drawDay = (day: PhotoDay) => {
    const photoID = day[pose];
    if (photoID !== undefined) return <Photo photoID={photoID} userID={userID} />;
    return (
      <View style={styles.missing}>
        <Image resizeMode="contain" source={pickImage(pose, sex)} style={styles.silhouette} />
        <PureButton
          onPress={() => onAdd(day.date)}
          style={styles.add}
          text={strings.photos.add(strings.photos.dialog[pose])}
          textSize={16}
        />
      </View>
    );
  };
  /** Renders the button to the next newer (-1) or older (1) day. Newer days are on the left. */
  const drawArrow = (step: 1 | -1) => {
    const next = index + step;
    if (controlsHide || !days[next]) return <View style={styles.arrow} />;
    return (
      <ImageButton
        accessibilityLabel={step > 0 ? strings.photos.older : strings.photos.newer}
        icon={navbarImages.backArrow}
        onPress={() => onIndexChange(next)}
        style={[styles.arrow, step > 0 && styles.mirrored]}
      />
    );
  };
  return (
    <View style={{ width: itemWidth }}>
      <Gallery
        data={days}
        index={index}
        itemWidth={itemWidth}
        key={itemWidth}
        keyExtractor={({ date }) => date}
        onIndexChange={onIndexChange}
        renderItem={drawDay}
        turn={turn}
      />
      <View style={styles.bar}>
        {drawArrow(-1)}
        <AnimatedLabel style={styles.date}>{getFormattedDateOnly(days[index].date)}</AnimatedLabel>
        {drawArrow(1)}
      </View>
    </View>
  );
};

const { white, whiteInactive } = colorTable.colors;

const styles = StyleSheet.create({
  missing: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 16 },
  silhouette: { flexShrink: 1, opacity: 0.35 },
  add: {
    marginTop: 16,
    paddingVertical: 10,
    paddingHorizontal: 20,
    borderWidth: 1,
    borderRadius: 22,
    borderColor: whiteInactive,
  },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', height: 44 },
  arrow: { width: 36, height: 36, tintColor: white },
  mirrored: { transform: [{ scaleX: -1 }] },
  date: { minWidth: 120, fontSize: 16, textAlign: 'center', color: white },
});

import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatDate } from '@/common/dates/dayTitles';
import { colorTable } from '@/common/theme/colorTable';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PhotoItem } from '@/feature/progress/photos/components/PhotoItem';
import type { buildSourceFromParts } from '@/feature/progress/photos/photoSource';
import { type PhotoDay, type PoseName, poses } from '@/feature/progress/photos/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { SwipeableRow } from '@/ui/list/SwipeableRow';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A fixed height, so that a list of hundreds of rows needn't measure them. */
export const PHOTO_ROW_HEIGHT = 170;

type Props = {
  day: PhotoDay;
  getSource: ReturnType<typeof buildSourceFromParts>;
  onOpen: (photoID: number, date: string) => void;
  onAdd: (date: string, pose: PoseName) => void;
  onDelete: (day: PhotoDay) => void;
};

/** The photos of a day. */
export const PhotoRow = memo(({ day, getSource, onOpen, onAdd, onDelete }: Props) => {
  // Renders the row again at midnight, because its title may be "Today".
  useAppSelector(getToday);
  const title = formatDate(day.date);
  const names = strings.photos.dialog;
  return (
    <SwipeableRow
      actions={
        <Touchable
          accessibilityLabel={strings.photos.describe(strings.moreMenu.delete, title)}
          onPress={() => onDelete(day)}
          style={styles.delete}
        >
          <AnimatedLabel style={styles.deleteText}>{strings.moreMenu.delete}</AnimatedLabel>
        </Touchable>
      }
    >
      <View style={styles.row}>
        <View style={styles.caption}>
          <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
        </View>
        <View style={styles.photos}>
          {poses.map((pose) => {
            const photoID = day[pose];
            return photoID === undefined ? (
              <PhotoItem
                key={pose}
                label={strings.photos.describe(strings.photos.add(names[pose]), title)}
                onPress={() => onAdd(day.date, pose)}
                text={names[pose]}
              />
            ) : (
              <PhotoItem
                key={pose}
                label={strings.photos.describe(names[pose], title)}
                onPress={() => onOpen(photoID, day.date)}
                source={getSource(photoID)}
                text={names[pose]}
              />
            );
          })}
        </View>
      </View>
    </SwipeableRow>
  );
});

const colors = colorTable.colors;

/** Keeps the photos of a day close together on a tablet. */
const column = { alignSelf: 'center', width: '100%', maxWidth: 520 } as const;

const styles = StyleSheet.create({
  row: { height: PHOTO_ROW_HEIGHT },
  caption: { height: 32, justifyContent: 'center', backgroundColor: colors.lightGray4 },
  title: { ...column, paddingHorizontal: 16, fontSize: 14, fontWeight: '600', color: colors.darkGray },
  photos: {
    ...column,
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
  delete: { justifyContent: 'center', paddingHorizontal: 16, backgroundColor: colors.delete },
  deleteText: { fontSize: 16, color: colors.white },
});

/*
 * Draws a client's progress photos for one day, and requests them when they are first needed. The
 * store has one entry for each client and day: undefined means not loaded yet, null means that the
 * day has no photos, and an object holds photo ids by pose. The effect asks for an unknown day,
 * the epic saves the answer, and the selector then makes the component render again.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getPhotoDay } from '@/feature/community/timeline/actions';
import { photoDayKey } from '@/feature/community/timeline/reducer';
import type { ClientDay } from '@/feature/community/timeline/types';
import { openPhoto } from '@/feature/progress/photos/actions';
import { poses } from '@/feature/progress/photos/types';
import { usePhotoSource } from '@/feature/progress/photos/usePhotoSource';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { Image } from '@/ui/images/Image';

/** The progress photos of a client for one day. */
export const ProgressPhotos = ({ userID, date }: ClientDay) => {
  const dispatch = useDispatch();
  const day = useAppSelector(({ timeline }) => timeline.photoDays[photoDayKey({ userID, date })]);
  const getSource = usePhotoSource(userID);
  const isUnknown = day === undefined;
  // Depends on whether the day is known, not on the day itself, so a later change of its photos
  // doesn't send another request.
  useEffect(() => {
    if (isUnknown) dispatch(getPhotoDay({ userID, date }));
  }, [dispatch, isUnknown, userID, date]);
  // Only a day known to be empty gives up its space. An unknown day goes on to draw an empty row.
  if (day === null) return null;
  return (
    // The row has its full height before the photos are loaded, so that the list doesn't move.
    <View style={styles.row}>
      {poses.map((pose) => {
        // A pose without an id is left out without a gap, so a day with two ids shows two photos
        // side by side.
        const id = day?.[pose];
        if (id === undefined) return null;
        return (
          <Touchable
            accessibilityLabel={strings.photos.dialog[pose]}
            key={pose}
            onPress={() => dispatch(openPhoto(String(id), date, CalendarItemType.Photo, userID))}
          >
            <Image resizeMode="cover" source={getSource(id)} style={styles.photo} />
          </Touchable>
        );
      })}
    </View>
  );
};

/**
 * The row and the photos must have the same height, or the reserved space no longer matches what
 * is drawn.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6, height: 80, marginTop: 8 },
  photo: { width: 60, height: 80, borderRadius: 4, backgroundColor: colorTable.colors.photoPlaceholder },
});

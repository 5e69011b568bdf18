import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { getFormattedDate } from '@/common/dates/dateHelpers';
import { TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { isFutureDate } from '@/common/dates/isFutureDate';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { Scheduled } from '@/feature/progress/bodyStats/components/Scheduled';
import { takePhoto } from '@/feature/progress/photos/actions';
import { GalleryView } from '@/feature/progress/photos/components/gallery/GalleryView';
import { photoDialogImages } from '@/feature/progress/photos/images';
import * as Photos from '@/feature/progress/photos/selectors';
import { removeCalendarItemWithDaily } from '@/feature/schedule/calendar/actions';
import { CalendarItemSources, CalendarItemType } from '@/feature/schedule/calendar/types';
import { alert } from '@/platform/alert/alert';
import { Hideable } from '@/platform/hideable/Hideable';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { Photo, ReminderPhoto } = CalendarItemType;
const { addPhotos, dialog, scheduledTitle } = strings.photos;

/** Shows a plan to take photos, with a button to take them. */
const PlannedPhotos = ({ id, date, onTake }: { id: string; date: string; onTake: () => void }) => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const [isMoving, setMoving] = useState(false);

  const take = () => {
    if (!isFutureDate(date)) return onTake();
    alert.show({ title: dialog.undableToAddTitle, message: dialog.unableToAddMessage });
  };
  const remove = () => {
    dispatch(removeCalendarItemWithDaily(id, ReminderPhoto, date, CalendarItemSources.CLIENT_CALENDAR));
    dispatch(navigateBack());
  };
  const openMenu = buildActionSheet(
    [
      { option: strings.moreMenu.move, action: () => setMoving(true) },
      { option: strings.moreMenu.delete, action: () => showDeleteAlert(remove) },
      { option: strings.moreMenu.cancel },
    ],
    showActionSheetWithOptions,
  );
  return (
    <>
      <Hideable isHidden={isMoving} style={[styles.screen, { backgroundColor: useTheme().appBar.backgroundColor }]}>
        <Header
          {...buildHeaderProps({
            headerTitle: getFormattedDate(date, TITLE_DATE_FORMAT),
            headerLeft: <CloseButton />,
            headerRight: <MoreButton onPress={openMenu} />,
          })}
        />
        <Card>
          <Scheduled
            image={photoDialogImages.photoScheduled}
            onTrack={take}
            title={scheduledTitle}
            trackText={addPhotos}
          />
        </Card>
      </Hideable>
      <CalendarPicker
        itemToMove={{ id, date, type: ReminderPhoto }}
        onRequestClose={() => setMoving(false)}
        visible={isMoving}
      />
    </>
  );
};

/** Shows the photos of a day in the gallery, or the plan to take some. */
export const PhotoDialog = ({ route: { params } }: ScreenProps<'PhotoDialog'>) => {
  const { id, type, userID } = params;
  const dispatch = useDispatch();

  const isItem = (item: { id: number; type: string }) => item.type === type && String(item.id) === id;
  const found = useAppSelector(({ calendar }) => calendar.data.find(({ items }) => items.some(isItem))?.date);
  // If the item is moved to another day, show that day. If the item disappears, keep the date, because a plan is removed as
  // soon as its photos are taken.
  const [date, setDate] = useState(params.date);
  if (found && found !== date) setDate(found);
  const isTracked = useAppSelector(({ calendar }) => {
    const day = calendar.data.find((one) => one.date === date);
    return type === Photo || !!day?.items.some((item) => item.type === Photo && item.status === 'tracked');
  });
  // Keep the gallery open after the upload until the calendar is reloaded. Otherwise the plan would be shown again.
  const [hasTaken, setTaken] = useState(false);
  const isLoading = useAppSelector((state) => Photos.inProgress(state, userID) || state.calendar.isLoading);

  if (isTracked || (hasTaken && isLoading)) return <GalleryView date={date} id={id} type={type} userID={userID} />;
  const take = () => {
    setTaken(true);
    dispatch(takePhoto(date));
  };
  return <PlannedPhotos date={date} id={id} onTake={take} />;
};

const styles = StyleSheet.create({ screen: { flex: 1 } });

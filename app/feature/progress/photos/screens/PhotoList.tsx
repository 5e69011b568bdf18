import { useCallback } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import {
  deleteTrackedPhoto,
  loadMoreGalleryItems,
  openGalleryPhoto,
  refreshPhotoGallery,
  takePhoto,
} from '@/feature/progress/photos/actions';
import { PhotoListNullScreen } from '@/feature/progress/photos/components/PhotoListNullScreen';
import { PHOTO_ROW_HEIGHT, PhotoRow } from '@/feature/progress/photos/components/PhotoRow';
import { photoListIcons } from '@/feature/progress/photos/images';
import * as Photos from '@/feature/progress/photos/selectors';
import type { PhotoDay, PoseName } from '@/feature/progress/photos/types';
import { usePhotoSource } from '@/feature/progress/photos/usePhotoSource';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { closeOpenRow } from '@/ui/list/openRow';
import { PagedList } from '@/ui/list/PagedList';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const getItemLayout = (_days: unknown, index: number) => ({
  index,
  length: PHOTO_ROW_HEIGHT,
  offset: index * PHOTO_ROW_HEIGHT,
});

/** All days with progress photos of the selected user. */
export const PhotoList = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector((state) => User.id(state));
  const days = useAppSelector((state) => Photos.getDays(state));
  const isLoaded = useAppSelector((state) => Photos.isLoaded(state));
  const isLoading = useAppSelector((state) => Photos.inProgress(state));
  const isAppending = useAppSelector((state) => Photos.isAppending(state));
  const sex = useAppSelector(User.sex);
  const getSource = usePhotoSource(userID);
  const { appBar } = useTheme();

  const refresh = () => dispatch(refreshPhotoGallery());
  const takeToday = () => dispatch(takePhoto(getCurrentDate()));
  const open = useCallback(
    (photoID: number, date: string) => dispatch(openGalleryPhoto(String(photoID), date, CalendarItemType.Photo)),
    [dispatch],
  );
  const add = useCallback((date: string, pose: PoseName) => dispatch(takePhoto(date, pose, true)), [dispatch]);
  const remove = useCallback(
    (day: PhotoDay) => {
      closeOpenRow();
      showDeleteAlert(() => dispatch(deleteTrackedPhoto(day)), undefined, getFormattedDateOnly(day.date));
    },
    [dispatch],
  );

  const list = (
    <PagedList
      data={days}
      getItemLayout={getItemLayout}
      initialNumToRender={8}
      keyExtractor={({ date }) => date}
      // The indicator always takes space, so that the end of the list doesn't jump when it appears.
      ListFooterComponent={<ActivityIndicator animating={isAppending} style={styles.more} />}
      // Rows are slow to render. With more at a time, scrolling would stop for a moment.
      maxToRenderPerBatch={3}
      onNextPage={() => dispatch(loadMoreGalleryItems(userID))}
      refreshControl={<RefreshTintedControl onRefresh={refresh} refreshing={isLoading} />}
      renderItem={({ item }) => (
        <PhotoRow day={item} getSource={getSource} onAdd={add} onDelete={remove} onOpen={open} />
      )}
      threshold={2}
    />
  );
  return (
    <View style={[styles.screen, { backgroundColor: appBar.backgroundColor }]}>
      <Header
        {...buildHeaderProps({
          headerTitle: strings.photos.uploadHeaderTitle,
          headerLeft: <CloseButton />,
          headerRight: (
            <NavbarItem
              accessibilityLabel={strings.photos.takeToday}
              icon={photoListIcons.camera}
              onPress={takeToday}
            />
          ),
        })}
      />
      <Card>
        {days.length > 0 && list}
        {isLoaded && days.length === 0 && <PhotoListNullScreen onPress={takeToday} sex={sex} />}
        {!isLoaded && !isLoading && <NullScreen onRetry={refresh} type={NullScreen.Type.Connection} />}
        <FullScreenLoader inProgress={isLoading && !isLoaded} />
      </Card>
      <HideTalkingHead />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  more: { paddingVertical: 24 },
});

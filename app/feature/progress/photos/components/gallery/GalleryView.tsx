import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openComments } from '@/feature/community/comments/actions';
import { deletePhoto, getPhotos, takePhoto } from '@/feature/progress/photos/actions';
import { BlackHeader } from '@/feature/progress/photos/components/gallery/BlackHeader';
import { PhotoHeader } from '@/feature/progress/photos/components/gallery/PhotoHeader';
import { PhotoSlider } from '@/feature/progress/photos/components/gallery/PhotoSlider';
import { TiltHint } from '@/feature/progress/photos/components/gallery/TiltHint';
import { useImageSharing } from '@/feature/progress/photos/components/gallery/useImageSharing';
import { useShownDay } from '@/feature/progress/photos/components/gallery/useShownDay';
import { useTurnedLayout } from '@/feature/progress/photos/components/gallery/useTurnedLayout';
import { findPhoto } from '@/feature/progress/photos/days';
import * as Photos from '@/feature/progress/photos/selectors';
import type { PhotoDay, PoseName } from '@/feature/progress/photos/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { canAttach } from '@/platform/mail/mail';
import { orientation } from '@/platform/orientation/orientation';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { setToDefaultOrientation } from '@/ui/screen/orientation';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The gallery loads older days when the user has at most this number of loaded days left to see. */
const RESERVE = 3;

/** Allows the screen to rotate while it is in front. */
const useFreeOrientation = () =>
  useFocusEffect(
    useCallback(() => {
      orientation.unlock();
      return setToDefaultOrientation;
    }, []),
  );

type Start = { date: string; pose: PoseName };

const Sliders = ({ userID, days, start }: { userID: number; days: readonly PhotoDay[]; start: Start }) => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const sex = useAppSelector((state) => User.profileById(state, userID)?.sex);
  const { isLandscape, turn, box, width, insets, toggle } = useTurnedLayout();
  const [pose, setPose] = useState(start.pose);
  const [left, showLeft] = useShownDay(days, start.date);
  const [right, showRight] = useShownDay(days, start.date);
  const [isRightCurrent, setRightCurrent] = useState(false);
  const [wasLandscape, setWasLandscape] = useState(isLandscape);
  // In landscape, the gallery shows two days side by side. Right after a rotation, both sides show the day that was on screen.
  if (isLandscape !== wasLandscape) {
    setWasLandscape(isLandscape);
    setRightCurrent(false);
    showRight(left);
  }
  const frame = useRef<View>(null);
  const { isCapturing, saveImage, emailImage } = useImageSharing(frame);
  useFreeOrientation();

  const shown = isLandscape ? [left, right] : [left];
  const current = days[isLandscape && isRightCurrent ? right : left];
  const photoID = current[pose];

  const oldest = days[days.length - 1].date;
  const daysLeft = days.length - Math.max(...shown);
  // Runs again for each new day, because the previous load may have failed.
  useEffect(() => {
    if (daysLeft <= RESERVE) dispatch(getPhotos(userID, oldest));
  }, [dispatch, daysLeft, oldest, userID]);

  const openMenu = buildActionSheet(
    [
      { option: strings.photos.saveImage, action: saveImage },
      { option: strings.photos.emailImage, action: emailImage, hide: !canAttach },
      {
        option: strings.moreMenu.delete,
        // The question before a photo is deleted names the photo's date. Otherwise the user may delete the next photo by
        // mistake, because it looks much the same.
        action: () =>
          showDeleteAlert(
            () => photoID && dispatch(deletePhoto(photoID, CalendarItemType.Photo)),
            undefined,
            getFormattedDateOnly(current.date),
          ),
      },
      { option: strings.moreMenu.cancel },
    ],
    showActionSheetWithOptions,
  );
  const drawSlider = (index: number, isRight: boolean) => (
    <PhotoSlider
      controlsHide={isCapturing}
      days={days}
      index={index}
      itemWidth={(width - insets.left - insets.right) / shown.length}
      key={isRight ? 'right' : 'left'}
      onAdd={(date) => dispatch(takePhoto(date, pose, true))}
      onIndexChange={(next) => {
        setRightCurrent(isRight);
        (isRight ? showRight : showLeft)(next);
      }}
      pose={pose}
      sex={sex}
      turn={turn}
      userID={userID}
    />
  );
  return (
    <View style={box}>
      <View style={[styles.content, { paddingTop: insets.top, paddingLeft: insets.left, paddingRight: insets.right }]}>
        <PhotoHeader
          numberOfComments={current.numberOfComments?.[pose]}
          onComment={() =>
            photoID && dispatch(openComments({ type: 'progressPhoto', attachTo: photoID, attachToUser: userID }))
          }
          onMenu={openMenu}
          onPick={setPose}
          pose={pose}
          showMenu={photoID !== undefined}
        />
        <View collapsable={false} ref={frame} style={styles.frame}>
          {shown.map((index, place) => drawSlider(index, place > 0))}
        </View>
      </View>
      <TiltHint insets={insets} landscape={isLandscape} onPress={toggle} />
    </View>
  );
};

type Props = { userID: number; id: string; date: string; type: string };

/** A gallery of a user's photos in full screen. It shows one day, or two side by side in landscape. */
export const GalleryView = ({ userID, ...opened }: Props) => {
  const days = useAppSelector((state) => Photos.getDays(state, userID));
  const isLoading = useAppSelector((state) => Photos.inProgress(state, userID));
  const [start, setStart] = useState<Start>();
  const found = start ?? findPhoto(days, opened);
  // Remember the photo with which the gallery was opened, because it may be deleted while the user looks at others.
  if (!start && found) setStart(found);

  return (
    <View style={styles.screen}>
      {found && days.length > 0 ? (
        <Sliders days={days} start={found} userID={userID} />
      ) : (
        <>
          <FullScreenLoader inProgress={isLoading} type={FullScreenLoader.Type.Media} />
          {!isLoading && <AnimatedLabel style={styles.text}>{strings.photos.missing}</AnimatedLabel>}
          <BlackHeader />
        </>
      )}
    </View>
  );
};

const { black, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: black },
  content: { flex: 1 },
  frame: { flex: 1, flexDirection: 'row', backgroundColor: black },
  text: { position: 'absolute', top: '45%', left: 32, right: 32, fontSize: 16, textAlign: 'center', color: white },
});

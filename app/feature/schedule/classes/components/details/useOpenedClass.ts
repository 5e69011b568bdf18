import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import type { ScreenParams } from '@/common/navigation/types';
import { useClock } from '@/common/today/useClock';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { Generation } from '@/feature/schedule/classes/generations';
import { getBookingStep } from '@/feature/schedule/classes/rules';

/** Booking opens and closes while somebody looks. */
const CHECK_EVERY = 15_000;

/**
 * The class of a details screen. It is loaded anew each time that it is opened or comes to the front: a notification may be
 * older than the last free place.
 */
export const useOpenedClass = ({ actions, select }: Generation, opened: ScreenParams['AvailableClassDetails']) => {
  const { eventID, externalApplicationID } = opened;
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const item = useAppSelector((state) => select.getById(state, eventID));
  const status = useAppSelector((state) => select.getStatus(state, eventID));
  const inProgress = useAppSelector(select.inProgress);
  const image = useAppSelector(select.brandedImage);
  const isGuest = useAppSelector(User.isProspectUser);
  const mustBePaid = useAppSelector((state) => select.getPayingServices(state, eventID)?.length);

  const load = () => dispatch(actions.getClassByID(eventID, externalApplicationID));
  const loadInFront = useEffectEvent(load);
  const isFocused = useIsFocused();
  // Before anybody sees that it isn't there. What was done above this screen may have changed the class.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a notification opens it once more while it is in front
  useLayoutEffect(() => {
    if (isFocused) loadInFront();
  }, [isFocused, opened]);

  const { externalClassTypeID: type, ClassTypeImage, levelID = '', externalTrainerID = '' } = item ?? {};
  const hasImage = Boolean(ClassTypeImage);
  // There is room for the picture of one class, and another one may have been opened above this.
  useEffect(() => {
    if (!isFocused || !type || !hasImage) return;
    dispatch(actions.getBrandedImageByIDAction(userID, type, String(externalApplicationID)));
  }, [actions, dispatch, externalApplicationID, hasImage, isFocused, type, userID]);
  // Only guests are led to a membership; members are told when they book.
  useEffect(() => {
    if (!isGuest || !type) return;
    const club = String(externalApplicationID);
    dispatch(actions.isPaidClass(String(eventID), club, type, levelID, externalTrainerID));
  }, [actions, dispatch, eventID, externalApplicationID, externalTrainerID, isGuest, levelID, type]);

  useClock(CHECK_EVERY);

  const step = item && getBookingStep(item).step;
  return {
    item,
    image: hasImage && image ? image : undefined,
    inProgress,
    outcome: { status, onRetry: load },
    isForMembers: Boolean(isGuest && mustBePaid && (step === 'book' || step === 'joinWaitlist')),
  };
};

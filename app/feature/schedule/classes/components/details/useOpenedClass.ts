import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import type { ScreenParams } from '@/common/navigation/types';
import { useClock } from '@/common/today/useClock';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { Generation } from '@/feature/schedule/classes/generations';
import { getBookingStep } from '@/feature/schedule/classes/rules';

/**
 * How often the screen checks whether the class can be booked now, in milliseconds. Booking can open or close while
 * the screen is open.
 */
const CHECK_EVERY = 15_000;

/**
 * Returns the class of a details screen. Loads it each time the screen opens or comes to the front, because the stored data may
 * be outdated: the last free place may have been taken since a notification.
 */
export const useOpenedClass = ({ actions, select }: Generation, opened: ScreenParams['AvailableClassDetails']) => {
  const { eventID, externalApplicationID } = opened;
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const item = useAppSelector((state) => select.getById(state, eventID));
  const status = useAppSelector((state) => select.getStatus(state, eventID));
  const inProgress = useAppSelector((state) => select.inProgress(state, eventID));
  const image = useAppSelector(select.brandedImage);
  const isGuest = useAppSelector(User.isProspectUser);
  const mustBePaid = useAppSelector((state) => select.getPayingServices(state, eventID)?.length);

  const load = () => dispatch(actions.getClassByID(eventID, externalApplicationID));
  const loadInFront = useEffectEvent(load);
  const isFocused = useIsFocused();
  // Load before the first paint, so that the screen doesn't show "not found" first. Load again after the user returns from
  // another screen, where they may have changed the class.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a notification can open the class again while it is on screen.
  useLayoutEffect(() => {
    if (isFocused) loadInFront();
  }, [isFocused, opened]);

  const { externalClassTypeID: type, ClassTypeImage, levelID = '', externalTrainerID = '' } = item ?? {};
  const hasImage = Boolean(ClassTypeImage);
  // Load the picture again when the screen comes to the front. The store has only one picture, and the screen of another class
  // may have replaced it.
  useEffect(() => {
    if (!isFocused || !type || !hasImage) return;
    dispatch(actions.getBrandedImageByIDAction(userID, type, String(externalApplicationID)));
  }, [actions, dispatch, externalApplicationID, hasImage, isFocused, type, userID]);
  // Find out whether the class has to be paid for, because guests then see an offer to join. Members get a message when they
  // book.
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

/*
 * Chooses the message for a user who isn't in the call, and handles what can be done there: rating
 * the call or joining again. A sent rating decides the message first, then the disconnect reason
 * from the room context, then the room state from the store. Many stars are sent at once, while
 * few stars first open the feedback form, which sends them together with the reason.
 */
import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colors } from '@/common/theme/colors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { joinVideoCall, ratingVideoCall } from '@/feature/community/videoCall/actions';
import { FeedbackForm } from '@/feature/community/videoCall/components/afterCall/FeedbackForm';
import { LobbyMessage } from '@/feature/community/videoCall/components/afterCall/LobbyMessage';
import { videoCallImages } from '@/feature/community/videoCall/images';
import { getVideoCall } from '@/feature/community/videoCall/selectors';
import { LOBBY_STATE, type LobbyState, RoomState } from '@/feature/community/videoCall/types';
import { useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { StarRating } from '@/ui/slider/stars/StarRating';

/** A user who gives at most this many stars is asked for the reason. */
const FEW_STARS = 3;

const pictures: Partial<Record<LobbyState, number>> = {
  [LOBBY_STATE.RATING_SUBMITTED]: videoCallImages.checkMark,
  [LOBBY_STATE.CONNECTION_ERROR]: videoCallImages.noConnection,
};
/**
 * Only these messages show the stars. As soon as a rating is sent, the state changes to one that
 * isn't listed, so the stars disappear.
 */
const rated: LobbyState[] = [LOBBY_STATE.CALL_ENDED, LOBBY_STATE.SESSION_ENDED];

/** Shown after the call, or if the user couldn't join it. */
export const AfterCallView = () => {
  const dispatch = useDispatch();
  const { roomState, appointmentID, token, room } = useAppSelector(getVideoCall);
  const { disconnectReason, lastCall, connectToRoom } = useVideoRoom();
  const [rating, setRating] = useState<number>();
  const [isSent, setSent] = useState(false);

  // The room comes from the last call, and so does the appointment ID if the store has none.
  const send = (stars: number, feedback?: string) => {
    dispatch(
      ratingVideoCall({
        appointmentID: appointmentID ?? lastCall?.appointmentID,
        twilioRoom: lastCall?.room,
        rating: stars,
        feedback,
      }),
    );
    setSent(true);
  };
  const rate = (stars: number) => {
    // 3 stars are only remembered, which opens the form below; 4 stars are sent without feedback.
    if (stars <= FEW_STARS) setRating(stars);
    else if (!isSent) send(stars);
  };
  /** Joins the room again with the existing token, or requests a new token for it. */
  const rejoin = () => {
    // Connecting needs both values. If the appointment ID is missing too, the press does nothing.
    if (token && room) connectToRoom();
    else if (appointmentID) dispatch(joinVideoCall(appointmentID));
  };

  const reason = roomState === RoomState.Error ? LOBBY_STATE.CONNECTION_ERROR : LOBBY_STATE.CALL_ENDED;
  const state = isSent ? LOBBY_STATE.RATING_SUBMITTED : (disconnectReason ?? reason);
  // `rating` stays set after sending, so `isSent` is what leads from the form to the thank-you
  // state.
  if (rating && !isSent) return <FeedbackForm onSubmit={(feedback) => send(rating, feedback)} />;

  const { button } = strings.videoCall.lobby[state];
  const picture = pictures[state];
  return (
    <LobbyMessage picture={picture && <Image source={picture} style={styles.picture} />} state={state}>
      {rated.includes(state) && <StarRating onRatingCallback={rate} />}
      {button && <PrimaryButton onPress={rejoin} text={button} />}
    </LobbyMessage>
  );
};

const styles = StyleSheet.create({ picture: { width: 64, height: 64, tintColor: colors.white } });

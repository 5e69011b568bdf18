import { useContext } from 'react';
import * as User from '@/common/user/selectors';
import { crashLogger } from '@/core/errors/crashLogger';
import { useAppSelector } from '@/core/store/select';
import { DataTrackType } from '@/feature/community/videoCall/types';
import { useVideoCallAppointment, VideoRoomContext } from '@/feature/community/videoCall/videoRoomContext';
import type { RoomParticipant } from '@/platform/videoRoom/types';

type Received = { message: string; trackSid: string };

/** Reads a message from another participant. Returns `noAction` for types that this version of the app doesn't know. */
const handleDataTrack = ({
  message,
  trackSid,
}: Received): { dataType: DataTrackType; data?: unknown; sid?: string } => {
  try {
    const record = JSON.parse(message);
    if (record?.type === DataTrackType.muteAll) {
      return { dataType: DataTrackType.muteAll, data: record.data, sid: trackSid };
    }
  } catch (error) {
    crashLogger.recordError(error);
  }
  return { dataType: DataTrackType.noAction };
};

/**
 * Handles messages from other participants. A trainer can mute the clients with such a message, but clients can't mute each
 * other. The handler is the second item of the returned array.
 */
export const useDataTrack = () => {
  const { getValue } = useContext(VideoRoomContext);
  const isTrainer = useAppSelector(User.isTrainer);
  const appointment = useVideoCallAppointment();

  const receive = ({ participant, ...received }: Received & { participant: RoomParticipant }) => {
    if (handleDataTrack(received).dataType !== DataTrackType.muteAll || isTrainer) return;
    const isFromClient = appointment?.attendents?.some(({ userID }) => userID === Number(participant.identity));
    const { enableLocalAudio, onSetLocalAudio } = getValue();
    if (!isFromClient && enableLocalAudio) onSetLocalAudio(false);
  };
  return [undefined, receive] as const;
};

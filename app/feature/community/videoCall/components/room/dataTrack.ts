import { useContext } from 'react';
import * as User from '@/common/user/selectors';
import { crashLogger } from '@/core/errors/crashLogger';
import { useAppSelector } from '@/core/store/select';
import { DataTrackType } from '@/feature/community/videoCall/types';
import { useVideoCallAppointment, VideoRoomContext } from '@/feature/community/videoCall/videoRoomContext';
import type { RoomParticipant } from '@/platform/videoRoom/types';

type Received = { message: string; trackSid: string };

/** Reads a message from another participant, whose app may have another version. */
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
 * Returns an array whose second item handles messages from other participants. With such a message, a trainer can mute the
 * clients. Clients can't mute each other.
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

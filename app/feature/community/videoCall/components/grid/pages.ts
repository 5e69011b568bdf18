import type { VideoRoomRecord } from '@/feature/community/videoCall/types';
import type { RoomTrack } from '@/platform/videoRoom/types';

const PAGE_SIZE = 4;

export type GridPage = {
  /** 0 for the page of the organizer, or for the message that the organizer has left. The other pages begin with 1. */
  index: number;
  participantIDs: string[];
  /** True if a single participant fills the page. */
  fullScreen: boolean;
  isOrganizerLeft?: boolean;
};

/** A tile on a page, which may be empty. */
export type GridTile = { id: string; participant?: string; videoTrack?: RoomTrack };

type People = Pick<VideoRoomRecord, 'remoteParticipants' | 'videoTracks'> & {
  organizerID?: string;
  isOrganizerLeft: boolean;
};

/**
 * Returns the pages of a call. The organizer has the first page alone. The others follow in groups of four, beginning with
 * those whose camera is on.
 */
export const formatParticipantsToGridData = ({
  remoteParticipants,
  videoTracks,
  organizerID,
  isOrganizerLeft,
}: People): GridPage[] => {
  const isOrganizer = (sid: string) => remoteParticipants[sid]?.identity === organizerID;
  const all = Object.keys(remoteParticipants);
  const first: GridPage[] = all
    .filter(isOrganizer)
    .map((sid, index) => ({ index, participantIDs: [sid], fullScreen: true }));
  if (isOrganizerLeft) first.push({ index: 0, participantIDs: [], fullScreen: true, isOrganizerLeft });

  const prioritizeParticipants = (one: string, other: string) =>
    Number(videoTracks[other]?.enabled ?? false) - Number(videoTracks[one]?.enabled ?? false);
  const others = all.filter((sid) => !isOrganizer(sid)).sort(prioritizeParticipants);
  const fullScreen = others.length === 1 && !first.length;
  const pages = Array.from({ length: Math.ceil(others.length / PAGE_SIZE) }, (_, page) => ({
    index: page + 1,
    participantIDs: others.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE),
    fullScreen,
  }));
  return [...first, ...pages];
};

export const formatGridData = ({
  participants,
  videoTracks,
  fullscreen,
}: Pick<VideoRoomRecord, 'videoTracks'> & { participants: string[]; fullscreen: boolean }): GridTile[] => {
  if (!participants.length) return [];
  return Array.from({ length: fullscreen && participants.length === 1 ? 1 : PAGE_SIZE }, (_, place) => {
    const participant = participants.at(place);
    return participant
      ? { id: participant, participant, videoTrack: videoTracks[participant] }
      : { id: `free place ${place}` };
  });
};

import type { ReactElement } from 'react';
import {
  getLeaderboardParticipantListAction,
  getLeaderboardParticipantSnapshotListAction,
} from '@/feature/community/challenges/actions';
import { ParticipantPages } from '@/feature/community/challenges/components/participants/ParticipantPages';

type ListProps = {
  challenge: number;
  /** Content above the participants. Only the list on the challenge's own tab has it, not the one on a separate screen. */
  extraHeaderContent?: ReactElement;
  focusSearch?: boolean;
};

/** Shows the part of the leaderboard around the signed-in participant. */
const SnapshotList = (props: ListProps) => (
  <ParticipantPages
    {...props}
    isExcerpt
    list="snapshot"
    request={() => getLeaderboardParticipantSnapshotListAction(props.challenge)}
  />
);

const FullList = (props: ListProps) => {
  const list = props.extraHeaderContent ? 'tab' : 'all';
  return (
    <ParticipantPages
      {...props}
      list={list}
      request={(type, searchTerm) => getLeaderboardParticipantListAction(props.challenge, type, searchTerm, list)}
    />
  );
};

export const LeaderbordParticipantList = ({ snapshot = false, ...rest }: ListProps & { snapshot?: boolean }) =>
  snapshot ? <SnapshotList {...rest} /> : <FullList {...rest} />;

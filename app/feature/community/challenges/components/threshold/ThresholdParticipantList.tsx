import { getThresholdParticipantListAction } from '@/feature/community/challenges/actions';
import { ParticipantPages } from '@/feature/community/challenges/components/participants/ParticipantPages';
import type { LevelType } from '@/feature/community/challenges/types';

type Props = { challenge: number; level?: LevelType | null; focusSearch?: boolean };

/** Lists the participants of a threshold challenge, or only those on one level. */
export const ThresholdParticipantList = ({ challenge, level, focusSearch }: Props) => (
  <ParticipantPages
    challenge={challenge}
    focusSearch={focusSearch}
    list={level ?? 'all'}
    request={(type, searchTerm) => getThresholdParticipantListAction(challenge, type, searchTerm, level)}
  />
);

import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { getAccomplishmentStatsList, openBadgeBoard } from '@/feature/progress/accomplishments/actions';
import { BadgePanel } from '@/feature/progress/accomplishments/components/BadgePanel';
import { getAccomplishmentCategoryStats } from '@/feature/progress/accomplishments/selectors';

const getNewest = getAccomplishmentCategoryStats('allStats');

type Props = {
  /** By default the selected user. */
  clientId?: number;
  includeTitle?: boolean;
};

/** The user's newest badges, reloaded whenever the screen comes to the front. */
export const EarnedBadges = ({ clientId, includeTitle }: Props) => {
  const dispatch = useDispatch();
  const newest = useAppSelector(getNewest);
  // The store may still hold another user's badges. Hide them until this user's have been requested.
  const isOther = clientId !== undefined && newest?.userID !== clientId;
  useFocusEffect(
    useCallback(() => void dispatch(inPlace(getAccomplishmentStatsList(undefined, clientId))), [clientId, dispatch]),
  );
  return (
    <BadgePanel
      accomplishmentStats={isOther ? undefined : newest}
      includeTitle={includeTitle}
      onBadgeBoard={() => dispatch(openBadgeBoard(clientId))}
    />
  );
};

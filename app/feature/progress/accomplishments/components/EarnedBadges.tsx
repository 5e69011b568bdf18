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
  /** The user in view, when nobody is named. */
  clientId?: number;
  includeTitle?: boolean;
};

/** The badges that a user has earned last, loaded whenever the screen around them comes into view. */
export const EarnedBadges = ({ clientId, includeTitle }: Props) => {
  const dispatch = useDispatch();
  const newest = useAppSelector(getNewest);
  // Those of whoever was looked at before stay in the store until these are asked for.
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

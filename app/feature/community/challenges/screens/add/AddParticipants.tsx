import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { refreshActiveClientList } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { UserSearchView } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { addChallengeParticipantsAction } from '@/feature/community/challenges/actions';
import { AddPeople } from '@/feature/community/challenges/screens/add/AddPeople';
import { TEST_ID } from '@/ui/kit/testID/testID';

/** Adds clients to a challenge. */
export const AddParticipants = ({ route }: ScreenProps<'ChallengeAddParticipants'>) => {
  const dispatch = useDispatch();
  const clients = useAppSelector(User.clients);
  useEffect(() => {
    dispatch(refreshActiveClientList());
  }, [dispatch]);
  return (
    <AddPeople
      challenge={route.params.challenge}
      itemTestID={TEST_ID.CHALLENGES.ADD_PARTICIPANT_LIST_ITEM}
      known={clients}
      onAdd={(ids) => dispatch(addChallengeParticipantsAction(route.params.challenge, ids))}
      searchPlaceholder={strings.groups.clientPickerPlaceholder}
      title={strings.groupChallenges.addParticipants.title}
      view={UserSearchView.activeClient}
    />
  );
};

import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { UserSearchView } from '@/common/user/types';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { addChallengeAdminAction } from '@/feature/community/challenges/actions';
import { AddPeople } from '@/feature/community/challenges/screens/add/AddPeople';
import { getChallengeAdmins } from '@/feature/community/challenges/selectors';
import { fetchMoreTrainers, getTrainers } from '@/feature/people/clients/actions/trainers';
import { getTrainersList, getTrainersListLoading } from '@/feature/people/clients/selectors/trainers';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { NoContent } from '@/ui/loading/NoContent';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const texts = strings.groupChallenges.addTrainer;

/** Adds trainers to a challenge, who manage it together with others. */
export const AddTrainer = ({ route }: ScreenProps<'ChallengeAddTrainer'>) => {
  const { challenge: challengeID } = route.params;
  const dispatch = useDispatch();
  const trainers = useAppSelector(getTrainersList);
  const isLoading = useAppSelector(getTrainersListLoading);
  // True as soon as the list of trainers has been loaded. Before that, the store may contain only some of them.
  const isKnown = useAppSelector(({ userTrainers }) => userTrainers.total !== null);
  const { rows: admins } = useAppSelector(getChallengeAdmins(challengeID));
  useEffect(() => {
    dispatch(getTrainers());
  }, [dispatch]);
  return (
    <AddPeople
      challenge={challengeID}
      hidden={admins.map(({ userID: id }) => ({ id }))}
      itemTestID={TEST_ID.CHALLENGES.ADD_TRAINER_LIST_ITEM}
      known={trainers}
      nobody={
        <NoContent
          empty={<NullScreen {...texts.nobody} type={NullScreen.Type.Group} />}
          onRetry={() => dispatch(getTrainers())}
          status={isLoading ? Status.Loading : isKnown ? Status.Success : Status.Error}
        />
      }
      onAdd={(ids) => dispatch(addChallengeAdminAction(ids.map((userID) => ({ challengeID, userID }))))}
      onMoreKnown={() => dispatch(fetchMoreTrainers())}
      searchPlaceholder={texts.searchBar}
      title={texts.title}
      view={UserSearchView.trainer}
    />
  );
};

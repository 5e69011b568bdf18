import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { userGroupGetList } from '@/feature/community/groups/actions';
import { findGroupIcon } from '@/feature/community/groups/groupIcons';
import { getUserGroups } from '@/feature/community/groups/selectors';
import { ChoiceList } from '@/feature/people/clients/components/filter/ChoiceList';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { useFilterChoice } from '@/feature/people/clients/components/filter/useFilterChoice';
import { NoContent } from '@/ui/loading/NoContent';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';

const { byGroup, header } = strings.clientFilter;

/** Filters the client list by one of the trainer's groups. */
export const GroupFilter = () => {
  const dispatch = useDispatch();
  const groups = useAppSelector(getUserGroups);
  const fetchStatus = useAppSelector(({ userGroups }) => userGroups.fetchStatus);
  const { choice, setChoice, frame } = useFilterChoice('group');
  useEffect(() => {
    dispatch(userGroupGetList());
  }, [dispatch]);
  return (
    <FilterScreen {...frame} title={byGroup}>
      <ChoiceList
        empty={
          <NoContent
            empty={<TextNullScreen type={TextNullScreen.Type.UserGroupFilter} />}
            onRetry={() => dispatch(userGroupGetList())}
            status={fetchStatus}
          />
        }
        sections={[
          {
            title: header.selectGroup,
            data: groups.map(({ id, name, icon }) => ({
              key: `groupFilter_${id}`,
              text: name,
              icon: findGroupIcon(icon).icon,
              isChosen: id === choice,
              onPress: () => setChoice(id),
            })),
          },
        ]}
      />
    </FilterScreen>
  );
};

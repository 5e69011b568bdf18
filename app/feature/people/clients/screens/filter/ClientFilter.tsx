import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { applyFilterToClientList, clearFilter } from '@/feature/people/clients/actions/clientList';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { ListItemIcon } from '@/feature/people/clients/components/filter/ListItemIcon';
import { filterRoutes } from '@/feature/people/clients/filterRoutes';
import { useFilterLists } from '@/feature/people/clients/screens/filter/useFilterLists';
import { useOfferedFilters } from '@/feature/people/clients/screens/filter/useOfferedFilters';
import { appliedFilter, workingFilter } from '@/feature/people/clients/selectors/clientList';
import {
  buildSelectedFilterList,
  type FilterRow,
  getFilterBadgeCount,
  isModifyingExistingFilter,
} from '@/feature/people/clients/selectors/filterModel';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { FlatList } from '@/ui/screen/FlatList';

const { clientFilter, navbar } = strings;

/** Discards changes to the filter when the user leaves the screen in any way, unless the filter was applied. */
const useDiscarding = () => {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  // The screen closes before the store has copied the filter. So remember here that the filter was applied.
  const isApplied = useRef(false);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        if (!isApplied.current) dispatch(clearFilter());
      }),
    [dispatch, navigation],
  );
  return () => {
    isApplied.current = true;
    dispatch(applyFilterToClientList());
  };
};

/** The list of active filters of the client list. */
export const ClientFilter = () => {
  const dispatch = useDispatch();
  const apply = useDiscarding();
  const filter = useAppSelector(workingFilter);
  const isModifying = useAppSelector((state) => isModifyingExistingFilter(appliedFilter(state)));
  const ownID = useAppSelector((state) => User.id(state, true));
  const ownName = useAppSelector((state) => User.userName(User.profile(state, User.id(state, true))));
  const rows = buildSelectedFilterList(filter, useFilterLists(filter.trainer), useOfferedFilters().length > 0);
  const nameOf = ({ type, id, selectedName }: FilterRow) =>
    selectedName || (type === 'trainer' && id === ownID ? ownName : '');
  return (
    <FilterScreen onSave={apply} saveText={isModifying ? navbar.save : navbar.apply} title={clientFilter.clientFilter}>
      <FlatList
        data={rows}
        ItemSeparatorComponent={ListDivider}
        keyExtractor={({ type }, index) => `filter_${type}_${index}`}
        ListFooterComponent={ListDivider}
        ListHeaderComponent={
          <ListSection
            action={
              getFilterBadgeCount(filter) > 0
                ? { text: clientFilter.clearAllFilter, onPress: () => dispatch(clearFilter()) }
                : undefined
            }
            title={clientFilter.header.filterBy}
          />
        }
        renderItem={({ item }) => (
          <ListItemIcon
            iconType={item.iconType}
            isAlert={item.showAlert}
            onPress={() => dispatch(navigateTo(filterRoutes[item.type]))}
            selectedName={nameOf(item)}
            text={item.text}
            type={item.type}
          />
        )}
        stickyHeaderIndices={[0]}
      />
    </FilterScreen>
  );
};

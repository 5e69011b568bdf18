import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { strings } from '@/core/strings/strings';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { ListItemIcon } from '@/feature/people/clients/components/filter/ListItemIcon';
import { filterRoutes } from '@/feature/people/clients/filterRoutes';
import { useOfferedFilters } from '@/feature/people/clients/screens/filter/useOfferedFilters';
import { getFilterTitle } from '@/feature/people/clients/selectors/filterModel';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { FlatList } from '@/ui/screen/FlatList';

const { addFilter, header } = strings.clientFilter;

/** The filters that can still be added to the client list. */
export const AddFilter = () => {
  const dispatch = useDispatch();
  return (
    <FilterScreen title={addFilter}>
      <FlatList
        data={useOfferedFilters()}
        ItemSeparatorComponent={ListDivider}
        keyExtractor={(kind) => kind}
        ListFooterComponent={ListDivider}
        ListHeaderComponent={<ListSection title={header.addFilter} />}
        renderItem={({ item: kind }) => (
          <ListItemIcon
            iconType={kind}
            onPress={() => dispatch(navigateTo(filterRoutes[kind]))}
            text={getFilterTitle(kind)}
            type={kind}
          />
        )}
      />
    </FilterScreen>
  );
};

import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { searchTermContext } from '@/feature/community/messenger/components/search/searchTerm';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { useSetContextValue } from '@/ui/kit/contextValue/useContextValue';

export const SearchThreadBar = () => {
  const dispatch = useDispatch();
  const setValue = useSetContextValue(searchTermContext);
  return (
    <View style={styles.bar}>
      <SearchRow>
        <SearchBar
          onChangeText={(searchTerm) => setValue({ searchTerm })}
          onFocus={() => dispatch(qlUsageThrowEvent(EVENT_ACTION.MESSENGER_SEARCH_FOCUS))}
          placeholder={strings.messenger.search.placeholder}
          returnKeyType="search"
        />
      </SearchRow>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { backgroundColor: colorTable.colors.white },
});

import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View, type ViewToken } from 'react-native';
import { useDispatch } from 'react-redux';
import { headerEvents, OPEN_CLIENT_FILTER } from '@/common/navigation/headerEvents';
import { useIsFocused } from '@/common/navigation/navigationService';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import {
  getNonCachedUserProfiles,
  refreshActiveClientList,
  refreshClientList as reloadClientList,
} from '@/common/user/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import {
  fetchMoreFilterToClientList,
  openClientFilter,
  refreshClientList,
  searchClientByName,
  showLoading,
} from '@/feature/people/clients/actions/clientList';
import { ClientItem } from '@/feature/people/clients/components/list/ClientItem';
import { ClientListEmpty } from '@/feature/people/clients/components/list/ClientListEmpty';
import { appliedFilter, getClientListMode, getClientRows } from '@/feature/people/clients/selectors/clientList';
import { type ClientListItem, LOADINGTYPE } from '@/feature/people/clients/types/clientList';
import { openProfile } from '@/feature/people/profile/actions';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { THIN_LINE } from '@/ui/list/Line';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { PagedList } from '@/ui/list/PagedList';
import { AfterFrame } from '@/ui/loading/AfterFrame';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { GreyRows } from '@/ui/loading/GreyRows';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { column } from '@/ui/screen/screenSize';

const ROW = ListItem.Height.Medium + THIN_LINE;
/** With fixed row heights, a list of thousands of clients doesn't measure rows that aren't visible. */
const getItemLayout = (_data: unknown, index: number) => ({ length: ROW, offset: ROW * index, index });
const Separator = () => <ListDivider offset={64} />;

/** The search field. Its text changes at once, the list follows when the typing pauses. */
const ClientSearch = () => {
  const dispatch = useDispatch();
  const searchTerm = useAppSelector(({ clientList }) => clientList.searchTerm);
  const filter = useAppSelector(appliedFilter);
  const isFocused = useIsFocused();
  const [text, setText] = useState(searchTerm);
  /**
   * The React key of the search field. A new key replaces the field when its text is cleared, because the old field
   * would keep its clear button.
   */
  const [field, setField] = useState(0);
  const empty = useEffectEvent(() => {
    if (!text) return;
    setText('');
    setField(field + 1);
  });
  // Applying a filter ends the search by name.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the effect must also run when the filter changes.
  useEffect(() => {
    if (isFocused && !searchTerm) empty();
  }, [searchTerm, filter, isFocused]);
  const change = (name: string) => {
    setText(name);
    dispatch(searchClientByName(name));
  };
  return (
    <SearchRow>
      <SearchBar
        key={field}
        onChangeText={change}
        placeholder={strings.clientList.search.placeholder}
        returnKeyType="search"
        value={text}
      />
    </SearchRow>
  );
};

/** The screen with the trainer's clients. */
export const ClientList = () => {
  const dispatch = useDispatch();
  const clients = useAppSelector(getClientRows);
  const mode = useAppSelector(getClientListMode);
  const { isLoading, isRefeshing, isLoadingMore, hasFailed } = useAppSelector(({ clientList }) => clientList);
  const isChosen = useAppSelector((state) => Boolean(appliedFilter(state).view));

  useEffect(() => {
    const filter = headerEvents.addListener(OPEN_CLIENT_FILTER, () => dispatch(openClientFilter()));
    return () => filter.remove();
  }, [dispatch]);

  // The stored list may be days old, so reload it. If no type of client is selected yet, `ClientListHeader` selects one and
  // loads the list.
  const begin = useEffectEvent(() => {
    if (!clients.length) dispatch(showLoading(LOADINGTYPE.PULL_REFRESH));
    dispatch(isChosen ? inPlace(reloadClientList()) : refreshActiveClientList());
  });
  useEffect(() => {
    begin();
  }, []);

  const open = useCallback(
    (id: number) => dispatch(openProfile(id, TRANSITION_TYPES.SLIDE_VERTICAL, undefined, EVENT_FROM.CLIENT_LIST)),
    [dispatch],
  );
  const askForProfiles = useCallback(
    ({ viewableItems }: { viewableItems: ViewToken<ClientListItem>[] }) =>
      dispatch(getNonCachedUserProfiles(viewableItems.map(({ item }) => item.id))),
    [dispatch],
  );
  const isBusy = isLoading || isRefeshing || isLoadingMore;
  return (
    <View style={styles.screen}>
      <ClientSearch />
      <KeyboardAvoidingContainer>
        <AfterFrame hasPictures height={ListItem.Height.Medium}>
          <PagedList
            contentContainerStyle={clients.length === 0 ? styles.empty : styles.rows}
            data={clients}
            getItemLayout={getItemLayout}
            initialNumToRender={12}
            ItemSeparatorComponent={Separator}
            keyExtractor={({ id }) => String(id)}
            ListEmptyComponent={
              isBusy ? (
                <GreyRows hasPictures height={ListItem.Height.Medium} />
              ) : (
                <ClientListEmpty hasFailed={hasFailed} mode={mode} />
              )
            }
            onNextPage={() => dispatch(fetchMoreFilterToClientList())}
            onViewableItemsChanged={askForProfiles}
            refreshControl={
              <RefreshTintedControl onRefresh={() => dispatch(refreshClientList())} refreshing={isRefeshing} />
            }
            removeClippedSubviews={false}
            renderItem={({ item }) => <ClientItem {...item} onPress={open} />}
            threshold={1}
          />
        </AfterFrame>
        <ProgressLayoutOverlay refreshingDown={isLoadingMore} />
        <FullScreenLoader inProgress={isLoading && clients.length > 0} />
      </KeyboardAvoidingContainer>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  empty: { flexGrow: 1 },
  rows: column,
});

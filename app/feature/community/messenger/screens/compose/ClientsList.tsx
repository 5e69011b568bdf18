/*
 * Lists the clients held in the clientPicker part of the store and reports presses on a row, or
 * beside the rows, to the parent. Selected clients are taken out while rendering, so the stored
 * result stays complete and a deselected client reappears without a new request. The searches come
 * from the recipient field; this list only asks for further pages and for a retry.
 */
import { Keyboard, StyleSheet, TouchableWithoutFeedback, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ClientListUser } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { searchMoreClients, updateNewMessageUsers } from '@/feature/community/messenger/actions/clientPicker';
import { name } from '@/feature/community/messenger/messengerHelpers';
import { getClientPickerProgress } from '@/feature/community/messenger/selectors/clientPicker';
import { getSelectedClients } from '@/feature/community/messenger/selectors/compose';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { PagedList } from '@/ui/list/PagedList';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Props = { onPressRow: (client: ClientListUser) => void; onClickOutside: () => void };

const { matching, search: searchByName } = strings.clientPickerStrings.messages;

/** The search results, without the clients who are already selected. */
export const ClientsList = ({ onPressRow, onClickOutside }: Props) => {
  const dispatch = useDispatch();
  const { clients, search, hasFailed } = useAppSelector(({ clientPicker }) => clientPicker);
  const inProgress = useAppSelector(getClientPickerProgress);
  const selected = useAppSelector(getSelectedClients);
  // Keyed by id, so a client who occurs twice gives one row and the row keys stay unique. Ids 5,
  // 8, 5 with 8 selected leave just 5. PagedList also gets the unfiltered clients as its loaded
  // prop, which therefore still reflects a page whose clients are all selected.
  const left = new Map(clients.map((client) => [client.id, client]));
  for (const { id } of selected) left.delete(id);

  // The order of the checks matters: a running or failed search also leaves the list empty, and
  // must not be reported as a search without matches.
  const drawEmpty = () => {
    if (inProgress) return null;
    // The retry repeats the term kept in the store, because the text of the field isn't available
    // here.
    if (hasFailed) {
      return (
        <NullScreen onRetry={() => dispatch(updateNewMessageUsers({ search }))} type={NullScreen.Type.Connection} />
      );
    }
    // Also reached when every client found is already selected. Without a search term, the hint
    // below is shown instead.
    if (search) return <NullScreen title={matching} type={NullScreen.Type.Search} />;
    return (
      <NullScreen text={strings.messenger.compose.oneOrSeveral} title={searchByName} type={NullScreen.Type.Search} />
    );
  };
  return (
    <View style={styles.area}>
      <TouchableWithoutFeedback
        accessible={false}
        focusable={false}
        onPress={() => {
          // In browsers, the recipient field ignores a loss of focus to an element within the
          // picker, so the callback is needed to close it.
          Keyboard.dismiss();
          onClickOutside();
        }}
      >
        <View style={styles.area}>
          <PagedList
            contentContainerStyle={styles.rows}
            data={[...left.values()]}
            ItemSeparatorComponent={ListDivider}
            keyExtractor={({ id }) => String(id)}
            ListEmptyComponent={drawEmpty()}
            loaded={clients}
            onNextPage={() => dispatch(searchMoreClients())}
            renderItem={({ item }) => (
              <ListTouchable onPress={() => onPressRow(item)}>
                <ListItem size={ListItem.Size.Medium}>
                  <View style={styles.row}>
                    <ProfilePicture profileIconUrl={item.profileIconUrl} />
                    <ListTitle>{name(item)}</ListTitle>
                  </View>
                </ListItem>
              </ListTouchable>
            )}
          />
        </View>
      </TouchableWithoutFeedback>
      <FullScreenLoader inProgress={inProgress} />
    </View>
  );
};

const styles = StyleSheet.create({
  area: { flex: 1 },
  rows: { flexGrow: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});

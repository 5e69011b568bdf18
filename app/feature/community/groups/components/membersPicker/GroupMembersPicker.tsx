import { type FlatListProps, Image, StyleSheet, View } from 'react-native';
import { groupMembersPickerImages } from '@/feature/community/groups/components/membersPicker/images';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { SelectableRow } from '@/ui/list/SelectableRow';
import { useEndReached } from '@/ui/list/useEndReached';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';

type Client = { id: number; firstName?: string; lastName?: string; profileIconUrl?: string | null };

type Props<Found extends Client> = Pick<FlatListProps<Found>, 'ListHeaderComponent' | 'ListEmptyComponent'> & {
  /** The search results. Pass the same array until the results change, because each new array loads the next page. */
  clients: readonly Found[];
  /** Loads the next page, if the results have pages. */
  onNextPage?: () => void;
  /** Clients who are already members, so they aren't shown. */
  hiddenClients?: readonly { id: number }[];
  selectedClients: readonly number[];
  /** Called with the ids of all selected clients. */
  onChange: (selectedClients: number[]) => void;
  /** The test id of each row. */
  itemTestID?: string;
};

/** A list in which the user selects clients for a group. */
export const GroupMembersPicker = <Found extends Client>({
  clients,
  onNextPage,
  hiddenClients = [],
  selectedClients,
  onChange,
  itemTestID,
  ...list
}: Props<Found>) => {
  const hidden = new Set(hiddenClients.map(({ id }) => id));
  const chosen = new Set(selectedClients);
  const toggle = (id: number) =>
    onChange(chosen.has(id) ? selectedClients.filter((other) => other !== id) : [...selectedClients, id]);
  const shown = clients.filter(({ id }) => !hidden.has(id));
  // Loads the next page even if all clients on this page are hidden, because the list is then too short to scroll.
  const end = useEndReached(clients, () => onNextPage?.(), { rows: shown.length });
  return (
    <FlatList
      {...list}
      {...end}
      contentContainerStyle={styles.list}
      data={shown}
      extraData={selectedClients}
      ItemSeparatorComponent={Separator}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => {
        const { checked, unchecked } = groupMembersPickerImages;
        return (
          <SelectableRow
            accessibilityRole="checkbox"
            iconComponent={
              <View style={styles.picture}>
                <ProfilePicture profileIconUrl={item.profileIconUrl} />
              </View>
            }
            mark={<Image source={chosen.has(item.id) ? checked : unchecked} style={styles.mark} />}
            onPress={() => toggle(item.id)}
            selected={chosen.has(item.id)}
            size={ListItem.Size.Medium}
            testID={itemTestID}
            text={[item.firstName, item.lastName].filter(Boolean).join(' ')}
          />
        );
      }}
    />
  );
};

const Separator = () => <ListDivider offset={16} />;

const styles = StyleSheet.create({
  list: { ...column, flexGrow: 1 },
  picture: { marginRight: 12 },
  mark: { width: 24, height: 24, marginLeft: 12 },
});

import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { sortContactByName } from '@/common/user/sortContactByName';
import { crashLogger } from '@/core/errors/crashLogger';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchContactListSuccess } from '@/feature/people/clients/actions/clientList';
import { findContacts, nameOf } from '@/feature/people/clients/selectors/contacts';
import { contacts } from '@/platform/contacts/contacts';
import type { PhoneContact } from '@/platform/contacts/types';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.clientList.contacts;

const ContactItem = ({ contact, onPress }: { contact: PhoneContact; onPress: () => void }) => {
  const [address = ''] = [...contact.emails, ...contact.phoneNumbers];
  const name = nameOf(contact);
  return (
    <ListTouchable onPress={onPress}>
      <ListItem size={ListItem.Size.Medium}>
        <View style={styles.row}>
          <ProfilePicture />
          <View style={styles.texts}>
            <ListTitle>{name || address}</ListTitle>
            {name && address ? (
              <AnimatedLabel numberOfLines={1} style={styles.address}>
                {address}
              </AnimatedLabel>
            ) : null}
          </View>
        </View>
      </ListItem>
    </ListTouchable>
  );
};

/** The contacts in the phone's address book. A press on a contact adds them as a client. */
export function ContactList() {
  const dispatch = useDispatch();
  const { data } = useAppSelector(({ contactList }) => contactList);
  const [search, setSearch] = useState('');
  const found = findContacts(data, search);
  const reason = search ? strings.nullScreen.clientListSearch : strings.nullScreen.contactList;

  // Contacts aren't stored. So read the address book again after a restart.
  const read = useEffectEvent(() => {
    if (data.length) return;
    devicePermissions.request(devicePermissions.PERMISSION_LIST.CONTACTS, () =>
      contacts
        .getAll()
        .then((all) => dispatch(fetchContactListSuccess(sortContactByName(all, false))))
        .catch(crashLogger.recordError),
    );
  });
  useEffect(() => read(), []);

  const choose = ({ givenName = '', familyName = '', emails, phoneNumbers }: PhoneContact) => {
    const [email = '', phone = ''] = [emails[0], phoneNumbers[0]];
    const profileDetail = { firstName: givenName, lastName: familyName, email, phone };
    dispatch(navigateTo(RouteNames.AddClient, { profileDetail }));
  };
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerTitle: texts.title, headerLeft: <BackButton /> })} />
      <SearchRow>
        <SearchBar onChangeText={setSearch} placeholder={texts.search} value={search} />
      </SearchRow>
      <KeyboardAvoidingContainer>
        <FlatList
          contentContainerStyle={found.length ? column : styles.empty}
          data={found}
          ItemSeparatorComponent={() => <ListDivider offset={64} />}
          keyExtractor={({ id }) => id}
          ListEmptyComponent={
            <NullScreen text={reason.description} title={reason.title} type={NullScreen.Type.Search} />
          }
          renderItem={({ item }) => <ContactItem contact={item} onPress={() => choose(item)} />}
        />
      </KeyboardAvoidingContainer>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  empty: { flexGrow: 1 },
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, marginLeft: 12 },
  address: { color: colorTable.colors.gray3, fontSize: 13 },
});

/*
 * Lets the user select an appointment's attendees from a searchable list. The selection itself
 * stays with the parent: each change goes out through onChange and comes back as clients, while
 * this component keeps only the search text and the selection it was opened with. Done therefore
 * just closes the screen, and cancelling has to hand the first selection back. The rows combine
 * the user's own client list, which is refreshed on opening, with selected clients who aren't in
 * it.
 */
import isEqual from 'fast-deep-equal';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { colorTable } from '@/common/theme/colorTable';
import { findByName } from '@/common/user/findByName';
import { refreshActiveClientList } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { GroupMembersPicker } from '@/feature/community/groups/components/membersPicker/GroupMembersPicker';
import { useClients } from '@/feature/schedule/appointments/components/attendees/useClients';
import type { Client } from '@/feature/schedule/appointments/screens/editor/form';
import type { AppointmentAttendee } from '@/feature/schedule/appointments/types';
import { alert } from '@/platform/alert/alert';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

const { appointmentStrings, appt, groups, navbar } = strings;
const texts = appointmentStrings.editor;

type Props = {
  clients: Client[];
  /** The attendees of the stored appointment. Some may be clients of other trainers. */
  attendents?: AppointmentAttendee[];
  /** The maximum number of attendees. */
  limit: number;
  /** Called each time the selection changes, so that the form can restore it after the app was killed. */
  onChange: (clients: Client[]) => void;
  onClose: () => void;
};

/** A full-screen list to select the attendees. */
export const ClientPicker = ({ clients, attendents, limit, onChange, onClose }: Props) => {
  const dispatch = useDispatch();
  const own = useAppSelector(User.clients);
  const title = texts.chooseClients(useAppSelector(Group.getClientTitle), limit > 1);
  const [search, setSearch] = useState('');
  // Has no setter, so it keeps the clients of the first render while the prop changes with each
  // tap. Both discard and the comparison in leave need this value.
  const [before] = useState(clients);
  // The list works with user IDs, so clients without one are left out here. choose puts them back.
  const chosen = clients.flatMap(({ userID }) => userID ?? []);
  useEffect(() => {
    dispatch(refreshActiveClientList());
  }, [dispatch]);

  // Leaves out those who are also in the user's own list, so that nobody gets two rows. If 5 and 9
  // are selected and the own list holds 5, only 9 is added.
  const others = useClients(clients, attendents)
    .flatMap(({ userID, ...rest }) => (userID === undefined ? [] : { id: userID, ...rest }))
    .filter(({ id }) => !own.some((client) => client.id === id));
  const found = findByName([...others, ...own], search);

  // Turns the ticked IDs into clients. Those from the first selection keep their objects and
  // order, and those without a userID always stay, because no row could bring them back. If it
  // began with 5, 8 and one without an ID, the ticks 8 and 9 give 8, the one without an ID, then a
  // new entry for 9.
  const choose = (ids: number[]) => {
    const staying = before.filter(({ userID }) => userID === undefined || ids.includes(userID));
    const added = ids.filter((id) => !before.some(({ userID }) => userID === id)).map((userID) => ({ userID }));
    onChange([...staying, ...added]);
  };
  // A selection above the limit is still accepted if it is smaller than the current one. With a
  // limit of 3 and 5 clients selected, removing one gives 4, which passes because 4 < 5. Adding a
  // fourth to 3 only shows the alert, and as onChange isn't called, the ticks stay as they were.
  const change = (ids: number[]) => {
    // In an appointment for one client, a new selection replaces the previous client.
    if (limit === 1) choose(ids.slice(-1));
    else if (ids.length <= limit || ids.length < chosen.length) choose(ids);
    else alert.show({ title: texts.full, message: texts.fullText(limit) });
  };
  const discard = () => {
    onChange(before);
    onClose();
  };
  // Compares by content, because choose builds a new array each time. Ticking a client and
  // removing the tick again therefore closes without a question.
  const leave = () => (isEqual(clients, before) ? onClose() : showDiscardAlert(discard, appt.discardText));

  return (
    <View style={styles.screen}>
      <BackHardwareHandler
        onBack={() => {
          leave();
          return true;
        }}
      />
      <Header
        {...buildHeaderProps({
          headerLeft: <NavbarText onPress={leave} text={navbar.cancel} />,
          headerRight: <PrimaryText onPress={onClose} text={navbar.done} />,
          headerTitle: title,
        })}
      />
      <KeyboardAvoidingContainer>
        <SearchRow>
          <SearchBar onChangeText={setSearch} placeholder={groups.clientPickerPlaceholder} value={search} />
        </SearchRow>
        <GroupMembersPicker
          clients={found}
          ListEmptyComponent={<NullScreen type={search ? NullScreen.Type.Search : NullScreen.Type.Data} />}
          onChange={change}
          selectedClients={chosen}
        />
      </KeyboardAvoidingContainer>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colorTable.colors.white },
});

import { Fragment, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getSelectedUserProfiles } from '@/feature/purchases/sessionCredits/actions';
import { useClients } from '@/feature/schedule/appointments/components/attendees/useClients';
import { getAttendeeKey, getUserFullName } from '@/feature/schedule/appointments/rules';
import type { Client } from '@/feature/schedule/appointments/screens/editor/form';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListSection } from '@/ui/list/ListSection';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';

type Props = {
  clients: Client[];
  /** Missing for a new appointment. */
  appointment?: Appointment;
  /** Opens the list to select clients. */
  choose: () => void;
};

/** The attendees in the form. */
export const Clients = ({ clients, appointment, choose }: Props) => {
  const dispatch = useDispatch();
  const title = useAppSelector(Group.getClientTitle);
  const known = useClients(clients, appointment?.attendents);
  // Find a client without a name, so that the name is loaded. Clients who were booked from their own calendar may not be in any
  // loaded list.
  const nameless = known.find(({ userID, firstName, lastName }) => userID && !firstName && !lastName)?.userID;
  useEffect(() => {
    if (nameless) dispatch(getSelectedUserProfiles([nameless]));
  }, [dispatch, nameless]);
  return (
    <>
      <ListSection action={{ text: strings.navbar.change, onPress: choose }} title={`${title}s`.toUpperCase()} />
      {known.map((client) => (
        <Fragment key={getAttendeeKey(client)}>
          <ListTouchable onPress={choose}>
            <ListItem size={ListItem.Size.Medium}>
              <View style={styles.row}>
                <ProfilePicture profileIconUrl={client.profileIconUrl} />
                <View style={styles.name}>
                  <ListTitle>{getUserFullName(client)}</ListTitle>
                </View>
              </View>
            </ListItem>
          </ListTouchable>
          <ListDivider offset={64} />
        </Fragment>
      ))}
      {!clients.length && (
        <View style={styles.nobody}>
          <TextNullScreen size={TextNullScreen.Size.Medium} type={TextNullScreen.Type.ApptClientsPicked} />
        </View>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, marginLeft: 12 },
  nobody: { paddingVertical: 16 },
});

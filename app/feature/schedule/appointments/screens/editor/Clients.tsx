import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getAttendeeKey, getUserFullName } from '@/feature/schedule/appointments/rules';
import type { Client } from '@/feature/schedule/appointments/screens/editor/form';
import { useClients } from '@/feature/schedule/appointments/screens/editor/useClients';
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
  /** Nothing for a new one. */
  appointment?: Appointment;
  /** Opens the choice of clients. */
  choose: () => void;
};

/** Who is to take part. */
export const Clients = ({ clients, appointment, choose }: Props) => {
  const title = useAppSelector(Group.getClientTitle);
  return (
    <>
      <ListSection action={{ text: strings.navbar.change, onPress: choose }} title={`${title}s`.toUpperCase()} />
      {useClients(clients, appointment?.attendents).map((client) => (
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

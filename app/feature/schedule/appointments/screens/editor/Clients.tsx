import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { openProfile } from '@/feature/people/profile/actions';
import { getAttendeeKey, getUserFullName } from '@/feature/schedule/appointments/rules';
import type { Client } from '@/feature/schedule/appointments/screens/editor/form';
import { useClients } from '@/feature/schedule/appointments/screens/editor/useClients';
import { isOpenProfilePermissionRequired } from '@/feature/schedule/appointments/selectors';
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
  appointment?: Appointment;
  /** Opens the choice of clients. Without it a client's profile opens when they are pressed. */
  choose?: () => void;
};

/** Who takes part. */
export const Clients = ({ clients, appointment, choose }: Props) => {
  const dispatch = useDispatch();
  const title = useAppSelector(Group.getClientTitle);
  const isPermissionRequired = useAppSelector(isOpenProfilePermissionRequired(appointment?.id ?? 0));
  const open = (userID: number) =>
    dispatch(openProfile(userID, undefined, undefined, EVENT_FROM.APPOINTMENT, isPermissionRequired));
  return (
    <>
      <ListSection
        action={choose && { text: strings.navbar.change, onPress: choose }}
        title={`${title}s`.toUpperCase()}
      />
      {useClients(clients, appointment?.attendents).map((client) => {
        const { userID, profileIconUrl } = client;
        const press = choose ?? (userID === undefined ? undefined : () => open(userID));
        return (
          <Fragment key={getAttendeeKey(client)}>
            <ListTouchable disabled={!press} onPress={press}>
              <ListItem size={ListItem.Size.Medium}>
                <View style={styles.row}>
                  <ProfilePicture profileIconUrl={profileIconUrl} />
                  <View style={styles.name}>
                    <ListTitle>{getUserFullName(client)}</ListTitle>
                  </View>
                </View>
              </ListItem>
            </ListTouchable>
            <ListDivider offset={64} />
          </Fragment>
        );
      })}
      {!clients.length && (
        <View style={styles.nobody}>
          <TextNullScreen
            size={TextNullScreen.Size.Medium}
            type={choose ? TextNullScreen.Type.ApptClientsPicked : TextNullScreen.Type.ApptClientsList}
          />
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

import type { ReactNode } from 'react';
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { EVENT_FROM } from '@/core/usage/types';
import { openProfile } from '@/feature/people/profile/actions';
import { ProfileImageCheckedInStatus } from '@/feature/schedule/appointments/components/attendees/ProfileImageCheckedInStatus';
import {
  getUserFullName,
  isAppointmentUser,
  isXolClassAppointment,
  shouldShortenLastName,
} from '@/feature/schedule/appointments/rules';
import { isOpenProfilePermissionRequired } from '@/feature/schedule/appointments/selectors';
import type { Appointment, AppointmentAttendee } from '@/feature/schedule/appointments/types';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { RowTouchable } from '@/ui/list/RowTouchable';
import { DarkGround } from '@/ui/text/DarkGround';

type Props = {
  appointment: Appointment;
  attendee: AppointmentAttendee;
  isDimmed?: boolean;
  /** Shown at the right end of the row. */
  children?: ReactNode;
};

/** An attendee's row. A press opens the profile, if the viewer is a trainer and the attendee uses the app. */
export const AttendeeRow = ({ appointment, attendee, isDimmed, children }: Props) => {
  const { userID, profileIconUrl, checkedIn } = attendee;
  const dispatch = useDispatch();
  const ownID = useAppSelector((state) => User.id(state, true));
  const isTrainer = useAppSelector(User.isTrainer);
  const isGroupInstructor = useAppSelector(User.isGroupInstructor);
  const isPermissionRequired = useAppSelector(isOpenProfilePermissionRequired(appointment.id));
  const canOpen = isTrainer && !isGroupInstructor && isAppointmentUser(attendee) && !isXolClassAppointment(appointment);
  const open = () => dispatch(openProfile(userID, undefined, undefined, EVENT_FROM.APPOINTMENT, isPermissionRequired));
  const isOnDark = useContext(DarkGround);
  return (
    <>
      <View style={[styles.row, !isOnDark && styles.filled]}>
        <View style={[styles.person, isDimmed && styles.dimmed]}>
          <RowTouchable
            {...(isOnDark ? darkColors : lightColors)}
            accessibilityRole={canOpen ? 'button' : 'none'}
            disabled={!canOpen}
            onPress={open}
          >
            <ListItem size={ListItem.Size.Medium} transparent={isOnDark}>
              <View style={styles.row}>
                <ProfileImageCheckedInStatus checkedIn={checkedIn} profileIconUrl={profileIconUrl} />
                <View style={styles.name}>
                  <ListTitle labelStyle={isOnDark && styles.onDark}>
                    {getUserFullName(attendee, shouldShortenLastName(isTrainer, ownID, userID))}
                  </ListTitle>
                </View>
                {isTrainer && isAppointmentUser(attendee) && (
                  <Icon color={gray3} icon={icons.falMobileButton} iconSize={IconSize.ExtraSmall} />
                )}
              </View>
            </ListItem>
          </RowTouchable>
        </View>
        {children}
      </View>
      <ListDivider color={isOnDark ? neutral[400] : undefined} offset={64} />
    </>
  );
};

const { gray3, white } = colorTable.colors;

const { gray, neutral } = colors;
const lightColors = { color: white, hoverColor: gray[100], pressedColor: gray[200] };
const darkColors = { color: neutral[500], hoverColor: neutral[400], pressedColor: neutral[400] };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  filled: { backgroundColor: white },
  onDark: { color: white },
  person: { flex: 1 },
  dimmed: { opacity: 0.4 },
  name: { flexShrink: 1, marginHorizontal: 12 },
});

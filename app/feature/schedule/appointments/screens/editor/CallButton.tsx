import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getUserProfiles } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getSelectedUserProfiles } from '@/feature/purchases/sessionCredits/actions';
import { alert } from '@/platform/alert/alert';
import * as links from '@/platform/links/links';
import { StyledButton } from '@/ui/buttons/StyledButton';

const { editor, phoneCallError } = strings.appointmentStrings;

/** Calls the client of a phone appointment. */
export const CallButton = ({ userID }: { userID: number }) => {
  const dispatch = useDispatch();
  const profile = useAppSelector((state) => User.profileById(state, userID));
  const isUnknown = !profile;
  useEffect(() => {
    // Also reload a known profile, because the phone number may have changed.
    dispatch(isUnknown ? getSelectedUserProfiles([userID]) : getUserProfiles([userID]));
  }, [dispatch, isUnknown, userID]);
  const call = () => {
    if (!profile?.phone) alert.show({ title: profile ? phoneCallError.invalidPhone : strings.dialogs.errorRetrieve });
    else links.open(`tel:${profile.phone}`).catch(() => alert.show({ title: phoneCallError.unableToOpen }));
  };
  return (
    <View style={styles.block}>
      <StyledButton onPress={call} text={editor.call(User.firstName(profile))} />
    </View>
  );
};

const styles = StyleSheet.create({ block: { padding: 16 } });

/*
 * Draws the top of the More screens in two looks, both fed by one hook that reads the user's name,
 * picture and upload state from the store. The redesigned look adds an alert for overdue payments
 * and the agreement number.
 */
import { StyleSheet, View } from 'react-native';
import { isUploadingProfilePhoto } from '@/common/profile/isUploadingProfilePhoto';
import { colors } from '@/common/theme/colors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EditProfileImage } from '@/feature/people/profile/components/EditProfileImage';
import { EditProfileImageReimagine } from '@/feature/people/profile/components/EditProfileImageReimagine';
import { UserName } from '@/feature/people/profile/components/UserName';
import { MembershipOverdueAlert } from '@/feature/purchases/membership/components/MembershipOverdueAlert';
import { getMembership, showOverdueAmount } from '@/feature/purchases/membership/selectors';
import { Sp } from '@/ui/text/Typography';

/** Returns the current user's name and picture. The picture can be replaced. */
const useHead = () => {
  // The same id selects both the profile and the upload state, so the two describe the same
  // person.
  const id = useAppSelector((state) => User.id(state, true));
  // Without the defaults, a missing first or last name would appear as the word "undefined" in the
  // joined name.
  const { firstName = '', lastName = '', profileIconUrl } = useAppSelector((state) => User.profile(state, id));
  const isUploading = useAppSelector((state) => isUploadingProfilePhoto(state, id));
  return { picture: { id, profileIconUrl, isUploading, editMode: true }, name: `${firstName} ${lastName}` };
};

/**
 * Takes no membership data, so it renders the same head whether or not a payment is overdue.
 */
export const ProfileHead = () => {
  const { picture, name } = useHead();
  return (
    <View style={styles.head}>
      <EditProfileImage {...picture} />
      <UserName name={name} />
    </View>
  );
};

/**
 * The alert sits outside the centred head, so the head's padding and alignment don't affect it.
 */
export const ProfileHeadReimagine = () => {
  const { picture, name } = useHead();
  // The membership can be absent, and then the agreement line is left out. This getMembership is a
  // selector that reads the store and requests nothing.
  const agreementNumber = useAppSelector((state) => getMembership(state)?.agreementNumber);
  const isOverdue = useAppSelector(showOverdueAmount);
  return (
    <>
      {isOverdue && <MembershipOverdueAlert />}
      <View style={styles.head}>
        <EditProfileImageReimagine {...picture} />
        <UserName name={name} />
        {!!agreementNumber && <Sp style={styles.agreement}>{strings.moreMenu.agreementNumber(agreementNumber)}</Sp>}
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  head: { alignItems: 'center', paddingVertical: 24 },
  agreement: { marginTop: 4, color: colors.neutral[400] },
});

import { Image, StyleSheet } from 'react-native';
import { getFormattedDate } from '@/common/dates/dateHelpers';
import { statusTitle } from '@/common/profile/clientStatus';
import { getClientType, isActiveClient, isCoachingType } from '@/common/profile/clientType';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import type { ClientRole, UserProfile } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { roleToLabel } from '@/feature/people/clients/selectors/roleLabels';
import { profileImages } from '@/feature/people/profile/images';
import { useClientTypeActionSheet } from '@/feature/people/profile/useClientTypeActionSheet';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  id: number;
  role: ClientRole;
  status: NonNullable<UserProfile['status']>;
  /** The date when the client's access ends. */
  expiryDate?: string;
};

/** A client's type or status, with a menu to change it. */
export const UserAccountType = ({ id, role, status, expiryDate }: Props) => {
  const allowManageClient = useAppSelector(User.allowManagclient);
  const { openChangeClientTypeMenu } = useClientTypeActionSheet(id);
  const linkColor = getButtonLinkTextColor(useTheme());
  const isLink = allowManageClient || isActiveClient(status);
  const color = isLink ? linkColor : colorTable.colors.gray;
  const type = isCoachingType(role, status) ? 'coaching' : getClientType(role, status);
  const icon = profileImages[type as keyof typeof profileImages];
  return (
    <>
      <Touchable disabled={!isLink} onPress={openChangeClientTypeMenu} style={styles.row}>
        {icon && <Image resizeMode="contain" source={icon} style={[styles.icon, { tintColor: color }]} />}
        <AnimatedLabel style={[styles.text, { color }]}>
          {status === 'active' ? roleToLabel(role) : statusTitle[status]}
        </AnimatedLabel>
      </Touchable>
      {expiryDate && (
        <AnimatedLabel style={styles.expiry}>
          {`${strings.profile.expiry} ${getFormattedDate(expiryDate, 'DD MMMM YYYY')}`}
        </AnimatedLabel>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 36 },
  icon: { width: 20, height: 20, marginRight: 6 },
  text: { fontSize: 16 },
  expiry: { fontSize: 14, textAlign: 'center', color: colorTable.colors.gray },
});

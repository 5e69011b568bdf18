import { getMessageStatusType } from '@/common/profile/clientStatus';
import { ClientRole, type UserProfile } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import { SectionTitle } from '@/feature/people/profile/components/summary/SectionTitle';
import { StatusItem } from '@/feature/people/profile/components/summary/StatusItem';
import { profileImages } from '@/feature/people/profile/images';

const { permissions, signInStatus, messageStatus } = strings.profile;

type Props = { enableSignin?: boolean; enableMessage?: boolean; role?: UserProfile['role'] };

/** Shows whether a client can sign in and send messages. */
export const SettingStatus = ({ enableSignin = false, enableMessage = false, role }: Props) => {
  const messaging = getMessageStatusType(enableSignin, enableMessage, role === ClientRole.Basic);
  return (
    <>
      <SectionTitle title={permissions} />
      <StatusItem
        icon={enableSignin ? profileImages.withSignIn : profileImages.noSignIn}
        title={enableSignin ? signInStatus.enable : signInStatus.disable}
        useThemeColor={false}
      />
      <StatusItem icon={profileImages[messaging]} title={messageStatus[messaging]} useThemeColor={false} />
    </>
  );
};

import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { InviteSheet } from '@/feature/home/referAFriend/components/InviteSheet';
import { ReferAFriendBanner } from '@/feature/home/referAFriend/components/ReferAFriendBanner';
import { getXolReferFriendBannerConfiguration, imageBackground } from '@/feature/home/referAFriend/configurations';
import { buildInvitation } from '@/feature/home/referAFriend/invitation';
import type { SheetHandle } from '@/ui/sheets/base/types';

const texts = strings.referAFriend.club;

/** Lets a club's members invite their friends. The club can replace the texts. */
export const ReferFriend = () => {
  const sheet = useRef<SheetHandle>(null);
  const config = useAppSelector(getXolReferFriendBannerConfiguration);
  const club = useAppSelector(({ user }) => user.groupname ?? '');
  if (!config) return null;
  return (
    <View style={styles.block}>
      <ReferAFriendBanner
        buttonText={config.invitationButtonContent || texts.invite}
        image={imageBackground(config)}
        onPress={() => sheet.current?.openSheet()}
        subtitle={config.bannerContent || texts.bannerText(club)}
        title={texts.title}
      />
      <InviteSheet
        message={buildInvitation(config)}
        ratesApply={texts.ratesApply}
        ref={sheet}
        shareLabel={texts.share}
        title={texts.title}
      />
    </View>
  );
};

const styles = StyleSheet.create({ block: { marginVertical: 12, marginHorizontal: 16 } });

import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { InviteSheet } from '@/feature/home/referAFriend/components/InviteSheet';
import { ReferAFriendBanner } from '@/feature/home/referAFriend/components/ReferAFriendBanner';
import { getOwnConfiguration } from '@/feature/home/referAFriend/configurations';
import { buildInvitation } from '@/feature/home/referAFriend/invitation';
import { isReferralTrackingEnabled } from '@/feature/people/profile/selectors';
import type { SheetHandle } from '@/ui/sheets/base/types';

const texts = strings.referAFriend.own;

/** Lets a trainer's clients invite their friends. */
export const ReferAFriend = () => {
  const sheet = useRef<SheetHandle>(null);
  const config = useAppSelector(getOwnConfiguration);
  const business = useAppSelector(({ user }) => user.groupname ?? '');
  const userID = useAppSelector(User.id);
  const isTracked = useAppSelector(isReferralTrackingEnabled);
  if (!config?.toggleEnabled) return null;
  return (
    <View style={styles.block}>
      <ReferAFriendBanner
        buttonText={texts.invite}
        cardOnly
        onPress={() => sheet.current?.openSheet()}
        subtitle={texts.bannerText(business)}
        title={texts.title}
      />
      <InviteSheet
        message={buildInvitation(config, isTracked ? userID : undefined)}
        ratesApply={texts.ratesApply}
        ref={sheet}
        shareLabel={texts.invite}
        title={texts.title}
      />
    </View>
  );
};

const styles = StyleSheet.create({ block: { marginVertical: 12, marginHorizontal: 16 } });

import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { TotalUnreadsBadge } from '@/feature/community/messenger/components/avatars/UnreadsBadges';
import { SingleAvatar } from '@/feature/community/messenger/components/avatars/UserAvatar';
import { ThreadPicker } from '@/feature/community/messenger/components/threadPicker/ThreadPicker';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

export const AvatarPlaceholder = () => (
  <View style={styles.avatar}>
    <SingleAvatar />
    <TotalUnreadsBadge />
  </View>
);

/** Stands above a thread that isn't there yet. */
export const HeaderNullable = () => (
  <Header
    {...buildHeaderProps({
      headerTitleReplaceable: false,
      headerTitle: (
        <ThreadPicker label={strings.messenger.switchThread}>
          <AvatarPlaceholder />
        </ThreadPicker>
      ),
      headerLeft: <CloseButton />,
    })}
  />
);

const styles = StyleSheet.create({ avatar: { marginRight: 8 } });

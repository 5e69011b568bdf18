import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { strings } from '@/core/strings/strings';
import { TotalUnreadsBadge } from '@/feature/community/messenger/components/avatars/UnreadsBadges';
import { SingleAvatar } from '@/feature/community/messenger/components/avatars/UserAvatar';
import { goOnAtOnce, ThreadPicker } from '@/feature/community/messenger/components/threadPicker/ThreadPicker';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

export const AvatarPlaceholder = () => (
  <View style={styles.avatar}>
    <SingleAvatar />
    <TotalUnreadsBadge />
  </View>
);

type Props = Pick<ComponentProps<typeof ThreadPicker>, 'leaveFor'>;

/** The header of a thread that doesn't exist yet. */
export const HeaderNullable = ({ leaveFor = goOnAtOnce }: Props) => {
  const dispatch = useDispatch();
  return (
    <Header
      {...buildHeaderProps({
        headerTitleReplaceable: false,
        headerTitle: (
          <ThreadPicker label={strings.messenger.switchThread} leaveFor={leaveFor}>
            <AvatarPlaceholder />
          </ThreadPicker>
        ),
        headerLeft: <CloseButton onPress={() => leaveFor(() => dispatch(navigateBack()))} />,
      })}
    />
  );
};

const styles = StyleSheet.create({ avatar: { marginRight: 8 } });

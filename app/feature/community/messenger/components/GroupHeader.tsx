/*
 * Builds the top bar of a group's thread from the group's id. The title reads the group from the
 * store itself, so it updates without the header passing anything but the id. The buttons on the
 * right depend on the thread's id and on the user's role.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { GroupPicture } from '@/feature/community/groups/components/GroupPicture';
import { getGroupById } from '@/feature/community/groups/selectors';
import { openSidePanel } from '@/feature/community/messenger/actions/sidePanel';
import { useGroupMenu } from '@/feature/community/messenger/components/useGroupMenu';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { HeaderTitle } from '@/ui/navbar/HeaderTitle';
import { navbarImages } from '@/ui/navbar/images';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NavbarItem } from '@/ui/navbar/NavbarItem';

/** The icon and name of a group. */
export const GroupTitle = ({ groupId }: { groupId: number }) => {
  // Until the group is in the store, this is undefined. The title then shows an empty name, and
  // the picture gets no icon.
  const group = useAppSelector(getGroupById(groupId));
  return (
    <View style={styles.title}>
      <View style={styles.frame}>
        <GroupPicture icon={group?.icon} size={20} />
      </View>
      <View style={styles.name}>
        <HeaderTitle style={styles.label}>{group?.name ?? ''}</HeaderTitle>
      </View>
    </View>
  );
};

/**
 * Without `threadId`, the info button is left out, because the side panel needs both ids. The
 * check compares with undefined, so that an id of 0 would still count as a thread.
 */
type Props = { threadId?: number; groupId: number };

/** The header of a group's thread, with buttons for the side panel and the group's menu. */
export const GroupHeader = ({ threadId, groupId }: Props) => {
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  // The hook supplies both menus, and the user's role decides which of them the last button opens.
  const { openTrainerMenu, openClientMenu } = useGroupMenu(groupId);
  return (
    <Header
      {...buildHeaderProps({
        headerTitleReplaceable: false,
        headerTitle: <GroupTitle groupId={groupId} />,
        headerTitleWide: true,
        headerLeft: <BackButton />,
        headerRight: (
          <>
            {threadId !== undefined && (
              <NavbarItem
                accessibilityLabel={strings.groups.info}
                icon={navbarImages.info}
                onPress={() => dispatch(openSidePanel(groupId, threadId))}
                style={styles.info}
                testID={TEST_ID.NAV_BAR.INFO}
              />
            )}
            <MoreButton onPress={isTrainer ? openTrainerMenu : openClientMenu} />
          </>
        ),
      })}
    />
  );
};

/**
 * The radius of 15 is half of the frame's 30, which makes it a circle. Inside the border of 1, a
 * picture of size 20 has 4 left on each side: (30 - 2 - 20) / 2. Both `title` and `name` need
 * `flexShrink`, so that a long name gets narrower instead of pushing the row beyond its space.
 */
const styles = StyleSheet.create({
  title: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  frame: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 15,
    borderColor: colorTable.colors.lightGray,
    backgroundColor: colorTable.colors.white,
  },
  name: { flexShrink: 1 },
  label: { paddingHorizontal: 0 },
  info: { width: 30, height: 30 },
});

/*
 * Draws a searchable list of members whose rows open a menu when pressed. The search text is the
 * component's own state, while the members, permissions and callbacks come from the parent. Each
 * render filters the members by name and then sorts them by role. A press goes to useMemberMenu,
 * which waits for a short pause, asks the parent for a missing permission and opens the menu once
 * that permission arrives through the props.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { withPlainSigns } from '@/common/search/plainSigns';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { UserPermission } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import type { Group, MemberActions } from '@/feature/community/groups/components/members/buildMemberMenu';
import { getMemberName, getSortUserByRole } from '@/feature/community/groups/components/members/members';
import type { GroupMember } from '@/feature/community/groups/components/members/types';
import { useMemberMenu } from '@/feature/community/groups/components/members/useMemberMenu';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  group: Group;
  /** True if the user is a trainer. Only trainers can open a member's menu. */
  isTrainer: boolean;
  /** What the user may do with each member, by the member's id. `checkPermission` loads this for one member. */
  permissions: Readonly<Record<number, UserPermission | undefined>>;
  /**
   * Called after the pause that follows a press, if permissions has no entry for the member. The
   * parent must then add one, because the menu stays closed until it is there. This also holds for
   * the user's own row, although their own menu doesn't depend on the permission.
   */
  checkPermission: (userID: number) => void;
  actions: MemberActions;
  /** Renders a member's picture, which is 32 points wide. */
  renderPicture?: (member: GroupMember) => ReactNode;
};

/**
 * These are test ids. This ROLE is unrelated to the ROLE in types.ts, which names a member's role
 * in the group.
 */
const { BUTTON, ROLE } = TEST_ID.GROUP_MEMBER;

/**
 * Leading the group wins over the type, so a trainer with admin set gets the admin label. Sorting
 * and the menu look at client instead of type, so these two fields of a member have to agree.
 */
const roleOf = ({ admin, type }: GroupMember) => {
  if (admin) return strings.groups.admin;
  return type ? strings.groups[type] : '';
};

/** Lists the members of a group with their roles. Trainers can open a menu for each member. */
export const GroupViewMembers = ({ group, isTrainer, permissions, checkPermission, actions, renderPicture }: Props) => {
  const [searchTerm, setSearchTerm] = useState('');
  const ownColor = getButtonLinkTextColor(useTheme());
  const openMenu = useMemberMenu(group, permissions, checkPermission, actions);
  // The term and the names go through the same conversion, so they stay comparable. Thanks to the
  // trimming, " Oka " still finds "Ben Okafor".
  const term = withPlainSigns(searchTerm.trim());
  // The menu above gets the unfiltered group, so a search doesn't change who counts as the last
  // member or the last leader.
  const found = group.userList.filter((member) => withPlainSigns(getMemberName(member)).includes(term));
  return (
    <KeyboardAvoidingContainer>
      <SearchRow>
        <SearchBar onChangeText={setSearchTerm} placeholder={strings.groups.searchMembers} value={searchTerm} />
      </SearchRow>
      <FlatList
        contentContainerStyle={styles.list}
        data={getSortUserByRole(found)}
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={searchTerm ? <NullScreen type="search" /> : null}
        renderItem={({ item: member }) => {
          // The name is also part of the row's test ids, so two members with the same name share
          // them.
          const name = getMemberName(member);
          const isOwn = member.id === group.userID;
          return (
            <>
              <ListTouchable disabled={!isTrainer} onPress={() => openMenu(member)} testID={getTestID(BUTTON, name)}>
                <ListItem size={ListItem.Size.Medium}>
                  <View style={styles.row}>
                    <View style={styles.picture}>{renderPicture?.(member)}</View>
                    <View style={styles.name}>
                      <ListTitle>{name}</ListTitle>
                    </View>
                    <AnimatedLabel
                      style={[styles.role, isOwn && { color: ownColor, fontWeight: 'bold' }]}
                      testID={getTestID(ROLE, name)}
                    >
                      {roleOf(member)}
                    </AnimatedLabel>
                  </View>
                </ListItem>
              </ListTouchable>
              <ListDivider offset={64} />
            </>
          );
        }}
      />
    </KeyboardAvoidingContainer>
  );
};

/**
 * The picture column leaves 16 points beside a picture of 32. It keeps its width without
 * renderPicture, so the names stay aligned. flexGrow lets the content fill the list's height even
 * if there are few rows or none.
 */
const styles = StyleSheet.create({
  list: { ...column, flexGrow: 1 },
  row: { flexDirection: 'row', alignItems: 'center' },
  picture: { width: 48 },
  name: { flex: 1 },
  role: { marginLeft: 8, fontSize: 15, color: colorTable.colors.gray },
});

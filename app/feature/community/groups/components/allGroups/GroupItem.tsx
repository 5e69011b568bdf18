import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { MasterProgram } from '@/feature/community/groups/components/allGroups/MasterProgram';
import { GroupPicture } from '@/feature/community/groups/components/GroupPicture';
import { GroupBadge } from '@/feature/community/groups/components/myGroups/GroupBadge';
import { tileStyles } from '@/feature/community/groups/components/myGroups/tile';
import type { UserGroup } from '@/feature/community/groups/types';
import { isGroupAdmin, masterProgramName } from '@/feature/community/groups/userGroupHelpers';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  item: UserGroup;
  onPress?: (group: UserGroup) => void;
  /** Joins the group. */
  action?: (id: number, numberOfUsers: number, name: string) => void;
};

const { BUTTON, JOIN, NAME, ROLE } = TEST_ID.GROUP_ITEM;
const texts = strings.groups;

/** A row in the list of all groups. Shows the user's role in the group, or a button to join it. */
export const GroupItem = ({ item, onPress, action }: Props) => {
  const { id, name, icon, isCurrentUserInGroup, numberOfUsers } = item;
  return (
    <View>
      <View style={[tileStyles.card, tileStyles.wide]}>
        <Touchable onPress={() => onPress?.(item)} style={styles.group} testID={getTestID(BUTTON, name)}>
          <GroupPicture icon={icon} size={48} />
          <View style={styles.texts}>
            <AnimatedLabel numberOfLines={2} style={styles.name} testID={getTestID(NAME)}>
              {name}
            </AnimatedLabel>
            <MasterProgram masterProgramName={masterProgramName(item)} />
          </View>
          {isCurrentUserInGroup && (
            <AnimatedLabel style={styles.role} testID={getTestID(ROLE, name)}>
              {(isGroupAdmin(item) ? texts.admin : texts.member).toUpperCase()}
            </AnimatedLabel>
          )}
        </Touchable>
        {!isCurrentUserInGroup && (
          <LinkButton
            accessibilityLabel={`${texts.join} ${name}`}
            onPress={() => action?.(id, numberOfUsers, name)}
            testID={getTestID(JOIN, name)}
            text={texts.join.toUpperCase()}
            textStyle={styles.join}
          />
        )}
      </View>
      <GroupBadge {...item} />
    </View>
  );
};

const { dark, gray } = colorTable.colors;

const styles = StyleSheet.create({
  group: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center', gap: 16 },
  texts: { flex: 1 },
  name: { fontSize: 17, lineHeight: 22, color: dark },
  role: { fontSize: 13, color: gray },
  join: { fontSize: 15, fontWeight: 'bold' },
});

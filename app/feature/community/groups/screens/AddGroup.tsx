import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { userGroupAdd } from '@/feature/community/groups/actions';
import { FormRow } from '@/feature/community/groups/components/FormRow';
import { GroupEditor } from '@/feature/community/groups/components/GroupEditor';
import { Permission } from '@/feature/community/groups/components/Permission';
import { defaultIcon } from '@/feature/community/groups/groupIcons';
import { toPermission, withPost, withVoices } from '@/feature/community/groups/permission';
import { areVoiceMessagesOffered } from '@/feature/community/groups/settingsSelectors';
import { type GroupPermission, PERMISSION, UserGroupType } from '@/feature/community/groups/types';
import { isGroupName } from '@/feature/community/groups/userGroupHelpers';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import { useEditor } from '@/ui/form/useEditor';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const texts = strings.groups;
const { ANYONE, TRAINER } = PERMISSION;
const postTexts = { [ANYONE]: texts.anyone, [TRAINER]: texts.trainers };
const voices = texts.clientsCanPostVoiceMessages;

/** The form for a new group. */
export const AddGroup = () => {
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  const areVoicesOffered = useAppSelector(areVoiceMessagesOffered);
  const editor = useEditor({
    name: 'group',
    record: { name: '', icon: defaultIcon.iconStr, permission: toPermission() },
    onSave: ({ values: { name, icon, permission } }) =>
      isGroupName(name) && dispatch(userGroupAdd(name, icon, UserGroupType.TrainingGroup, permission)),
  });
  const { permission } = editor.values;
  const setPermission = (changed: GroupPermission) => editor.change({ permission: changed });

  const choosePost = buildActionSheet(
    [
      ...([ANYONE, TRAINER] as const).map((post) => ({
        option: postTexts[post],
        action: () => setPermission(withPost(permission, post)),
      })),
      { option: strings.moreMenu.cancel },
    ],
    showActionSheet,
    texts.canPost,
    postTexts[permission.post],
  );
  return (
    <GroupEditor editor={editor} saveText={texts.add} title={texts.addNewGroup}>
      <Permission onPress={choosePost} text={postTexts[permission.post]} />
      {areVoicesOffered && permission.post !== TRAINER && (
        <>
          <ListDivider />
          <FormRow label={voices}>
            <SwitchTheme
              accessibilityLabel={voices}
              onValueChange={(isOn) => setPermission(withVoices(permission, isOn))}
              testID={getTestID(TEST_ID.SWITCH.BUTTON, `${voices}-groupCreation`)}
              value={permission.voiceMessagePermissions.clientCanPostVoiceMessage}
            />
          </FormRow>
        </>
      )}
    </GroupEditor>
  );
};

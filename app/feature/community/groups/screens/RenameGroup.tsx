import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { strings } from '@/core/strings/strings';
import { setGroup } from '@/feature/community/groups/actions';
import { GroupEditor } from '@/feature/community/groups/components/GroupEditor';
import { findGroupIcon } from '@/feature/community/groups/groupIcons';
import { isGroupName } from '@/feature/community/groups/userGroupHelpers';
import { useEditor } from '@/ui/form/useEditor';

/** The form for changing a group's name and icon. */
export const RenameGroup = ({ route: { params } }: ScreenProps<'RenameGroup'>) => {
  const dispatch = useDispatch();
  const seen = { name: params.name, icon: findGroupIcon(params.icon).iconStr };
  const editor = useEditor({
    name: 'groupLook',
    id: params.id,
    record: seen,
    onSave: ({ values: { name, icon } }) => isGroupName(name) && dispatch(setGroup(params.id, name, icon, seen)),
  });
  return (
    <GroupEditor
      disabled={!editor.isChanged}
      editor={editor}
      saveText={strings.navbar.save}
      title={strings.groups.renameGroup}
    />
  );
};

import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setGroup } from '@/feature/community/groups/actions';
import { GroupEditor } from '@/feature/community/groups/components/GroupEditor';
import { findGroupIcon } from '@/feature/community/groups/groupIcons';
import { useEditor } from '@/ui/form/useEditor';

/** Changes a group's name and icon. */
export const RenameGroup = ({ route: { params } }: ScreenProps<'RenameGroup'>) => {
  const dispatch = useDispatch();
  const inProgress = useAppSelector(({ userGroups }) => userGroups.inProgress);
  const seen = { name: params.name, icon: findGroupIcon(params.icon).iconStr };
  const editor = useEditor({
    name: 'groupLook',
    id: params.id,
    record: seen,
    isSaving: inProgress,
    onSave: ({ values: { name, icon } }) => dispatch(setGroup(params.id, name, icon, seen)),
  });
  return (
    <GroupEditor
      disabled={inProgress || !editor.isChanged}
      editor={editor}
      inProgress={inProgress}
      saveText={strings.navbar.save}
      title={strings.groups.renameGroup}
    />
  );
};

import { useState } from 'react';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setGroup } from '@/feature/community/groups/actions';
import { GroupEditor } from '@/feature/community/groups/components/GroupEditor';
import { findGroupIcon } from '@/feature/community/groups/groupIcons';

/** Changes a group's name and icon. */
export const RenameGroup = ({ route: { params } }: ScreenProps<'RenameGroup'>) => {
  const dispatch = useDispatch();
  const inProgress = useAppSelector(({ userGroups }) => userGroups.inProgress);
  const storedIcon = findGroupIcon(params.icon).iconStr;
  const [name, setName] = useState(params.name);
  const [icon, setIcon] = useState(storedIcon);
  return (
    <GroupEditor
      disabled={inProgress || (name === params.name && icon === storedIcon)}
      icon={icon}
      inProgress={inProgress}
      name={name}
      onChangeIcon={setIcon}
      onChangeName={setName}
      onSave={() => dispatch(setGroup(params.id, name, icon, { name: params.name, icon: storedIcon }))}
      saveText={strings.navbar.save}
      title={strings.groups.renameGroup}
    />
  );
};

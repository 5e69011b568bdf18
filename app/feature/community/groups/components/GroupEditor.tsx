import { type ReactNode, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { strings } from '@/core/strings/strings';
import { GroupScreen } from '@/feature/community/groups/components/GroupScreen';
import { IconList } from '@/feature/community/groups/components/IconList';
import { UserGroupInfo } from '@/feature/community/groups/components/UserGroupInfo';
import { isGroupName } from '@/feature/community/groups/userGroupHelpers';

import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

type Props = {
  title: string;
  name: string;
  onChangeName: (name: string) => void;
  /** The key of the icon. */
  icon: string;
  onChangeIcon: (icon: string) => void;
  saveText: string;
  onSave: () => void;
  /** There is nothing to save. */
  disabled?: boolean;
  inProgress?: boolean;
  /** What else is chosen, under the name. */
  children?: ReactNode;
};

/** Where a group gets its name and its icon. The icons to choose from take the place of the form. */
export const GroupEditor = ({
  title,
  name,
  onChangeName,
  icon,
  onChangeIcon,
  saveText,
  onSave,
  disabled = false,
  inProgress,
  children,
}: Props) => {
  const dispatch = useDispatch();
  const [isIconListOpen, setIconListOpen] = useState(false);
  const closeIcons = () => setIconListOpen(false);
  const handleBack = () => {
    closeIcons();
    return isIconListOpen;
  };
  return (
    <GroupScreen
      inProgress={inProgress}
      left={
        <NavbarText
          onPress={isIconListOpen ? closeIcons : () => dispatch(navigateBack())}
          text={strings.groups.cancel}
        />
      }
      right={<PrimaryText disabled={disabled || !isGroupName(name)} onPress={onSave} text={saveText} />}
      title={title}
    >
      <BackHardwareHandler onBack={handleBack} />
      {isIconListOpen ? (
        <IconList
          onPress={({ iconStr }) => {
            onChangeIcon(iconStr);
            closeIcons();
          }}
        />
      ) : (
        <UserGroupInfo
          icon={icon}
          inputText={name}
          onChangeIcon={() => setIconListOpen(true)}
          onChangeText={onChangeName}
        >
          {children}
        </UserGroupInfo>
      )}
    </GroupScreen>
  );
};

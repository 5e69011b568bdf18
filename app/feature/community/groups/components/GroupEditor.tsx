import { type ReactNode, useState } from 'react';
import { strings } from '@/core/strings/strings';
import { GroupScreen } from '@/feature/community/groups/components/GroupScreen';
import { IconList } from '@/feature/community/groups/components/IconList';
import { UserGroupInfo } from '@/feature/community/groups/components/UserGroupInfo';
import { isGroupName } from '@/feature/community/groups/userGroupHelpers';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

/** `icon` is the key of the icon. */
type Look = { name: string; icon: string };

type Props = {
  title: string;
  editor: {
    values: Look;
    change: (look: Partial<Look>) => void;
    isSaving: boolean;
    save: () => void;
    leave: () => void;
  };
  saveText: string;
  /** True if there is nothing to save. */
  disabled?: boolean;
  /** More settings, shown below the name. */
  children?: ReactNode;
};

/** A form for the name and icon of a group. The list of icons replaces the form while the user selects one. */
export const GroupEditor = ({
  title,
  editor: { values, change, isSaving, save, leave },
  saveText,
  disabled = false,
  children,
}: Props) => {
  const { name, icon } = values;
  const [isIconListOpen, setIconListOpen] = useState(false);
  const closeIcons = () => setIconListOpen(false);
  const handleBack = () => {
    closeIcons();
    return isIconListOpen;
  };
  return (
    <GroupScreen
      inProgress={isSaving}
      left={<NavbarText onPress={isIconListOpen ? closeIcons : leave} text={strings.groups.cancel} />}
      right={<PrimaryText disabled={disabled || isSaving || !isGroupName(name)} onPress={save} text={saveText} />}
      title={title}
    >
      <BackHardwareHandler onBack={handleBack} />
      {isIconListOpen ? (
        <IconList
          onPress={({ iconStr }) => {
            change({ icon: iconStr });
            closeIcons();
          }}
        />
      ) : (
        <UserGroupInfo
          icon={icon}
          inputText={name}
          onChangeIcon={() => setIconListOpen(true)}
          onChangeText={(typed) => change({ name: typed })}
        >
          {children}
        </UserGroupInfo>
      )}
    </GroupScreen>
  );
};

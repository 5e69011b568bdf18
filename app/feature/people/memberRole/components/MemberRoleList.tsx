import { Fragment } from 'react';
import * as Group from '@/common/group/selectors';
import { ClientRole } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import { roleToLabel } from '@/feature/people/clients/selectors/roleLabels';
import { hasBasicMembers } from '@/feature/people/memberRole/assignment';
import { ListDivider } from '@/ui/list/ListDivider';
import { SelectableItem } from '@/ui/list/SelectableItem';

const COACHING = [ClientRole.FullAccess, ClientRole.FullAccessWithOneWayMessage, ClientRole.Offline];

type Props = {
  onSelect: (role: ClientRole) => void;
  selectedRole?: ClientRole;
  /** True if the list contains only the types of coaching, without basic members. */
  isFilterList?: boolean;
};

/** The list of the business's types of client. */
export const MemberRoleList = ({ onSelect, selectedRole, isFilterList = false }: Props) => {
  const offersCoaching = useAppSelector(Group.isFitnesEnabled);
  const offersBasic = useAppSelector(hasBasicMembers) && !isFilterList;
  const roles = [...(offersCoaching ? COACHING : []), ...(offersBasic ? [ClientRole.Basic] : [])];
  return (
    <>
      {roles.map((role, index) => (
        <Fragment key={role}>
          {index > 0 && <ListDivider offset={16} />}
          <SelectableItem
            accessibilityRole="radio"
            onPress={() => onSelect(role)}
            selected={role === selectedRole}
            text={roleToLabel(role)}
          />
        </Fragment>
      ))}
      <ListDivider />
    </>
  );
};

import { useState } from 'react';
import { useDispatch } from 'react-redux';
import type { ClientRole } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import { addFilter } from '@/feature/people/clients/actions/clientList';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { MemberRoleList } from '@/feature/people/memberRole/components/MemberRoleList';
import { ListSection } from '@/ui/list/ListSection';
import { ScrollView } from '@/ui/screen/ScrollView';

const { byRole, header } = strings.clientFilter;

/** Filters the client list by the way in which the clients are coached. */
export const RoleFilter = () => {
  const dispatch = useDispatch();
  const [role, setRole] = useState<ClientRole>();
  return (
    <FilterScreen
      onSave={role && (() => dispatch(addFilter('role', role)))}
      saveText={strings.navbar.add}
      title={byRole}
    >
      <ScrollView>
        <ListSection title={header.role} />
        <MemberRoleList isFilterList onSelect={setRole} selectedRole={role} />
      </ScrollView>
    </FilterScreen>
  );
};

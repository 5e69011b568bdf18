/*
 * Shows the picker with four sample clients and keeps the selection in local state, so rows can be
 * switched on and off. Mia is hidden as an existing member, which leaves three rows.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { GroupMembersPicker } from '@/feature/community/groups/components/membersPicker/GroupMembersPicker';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';

const clients = [
  { id: 1, firstName: 'Clara', lastName: 'Bergmann' },
  { id: 2, firstName: 'Ben', lastName: 'Okafor' },
  { id: 3, firstName: 'Mia', lastName: 'Lindqvist' },
  { id: 4, firstName: 'Tom' },
];

const Picker = () => {
  // Ben is selected at the start, so both marks are visible.
  const [selected, setSelected] = useState([2]);
  return (
    <View style={{ height: 180 }}>
      <GroupMembersPicker
        clients={clients}
        hiddenClients={[{ id: 3 }]}
        onChange={setSelected}
        selectedClients={selected}
      />
    </View>
  );
};

export const entries: CatalogueEntry[] = [{ title: 'Clients for a group', Component: Picker }];

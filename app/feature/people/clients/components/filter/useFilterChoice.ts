import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { addFilter } from '@/feature/people/clients/actions/clientList';
import { workingFilter } from '@/feature/people/clients/selectors/clientList';
import type { ClientFilter, FilterKind } from '@/feature/people/clients/types/clientList';

/** Holds the selection of one filter screen until the user saves it. Saving goes back to the list of filters. */
export const useFilterChoice = <Kind extends FilterKind>(kind: Kind) => {
  const dispatch = useDispatch();
  const stored = useAppSelector((state) => workingFilter(state)[kind]) || null;
  const [choice, setChoice] = useState<ClientFilter[Kind]>(stored);
  return {
    choice,
    setChoice,
    frame: {
      saveText: stored ? strings.navbar.save : strings.navbar.add,
      onSave: () => dispatch(addFilter(kind, choice)),
      onRemove: choice ? () => setChoice(null) : undefined,
    },
  };
};

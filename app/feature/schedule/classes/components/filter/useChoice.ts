import { useCallback, useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useAppSelector } from '@/core/store/select';
import { type Choice, toggle } from '@/feature/schedule/classes/components/filter/choices';
import type { Generation } from '@/feature/schedule/classes/generations';
import { useSearchData } from '@/ui/inputs/useSearchData';

/** Returns the state and the callbacks of a filter's screen. Changes take effect only when the user applies them. */
export const useChoice = ({ filterActions, filters }: Generation, choice: Choice) => {
  const dispatch = useDispatch();
  const filter = useAppSelector(filters.getClassFiltersState);
  const [search, setSearch] = useState('');
  const [pressed, setPressed] = useState<string[]>();
  const load = useCallback(() => void dispatch(filterActions.getClassFiltersValuesAction()), [dispatch, filterActions]);
  useEffect(load, [load]);

  const options = choice.getOptions(filter);
  // Ignore selected options that are no longer offered, because the user couldn't remove them.
  const chosen = (pressed ?? choice.getChosen(filter)).filter((id) => options.some((option) => option.id === id));
  return {
    setSearch,
    chosen,
    shown: useSearchData(options, 'name', search),
    isLoading: filter.isLoading,
    hasFailed: filter.hasFailed,
    load,
    press: (id: string) => setPressed(toggle(chosen, id, choice)),
    apply: () => {
      const applied = pressed && choice.apply(chosen, filter, filterActions);
      if (applied) dispatch(applied);
      dispatch(navigateBack());
    },
  };
};

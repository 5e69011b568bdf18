import { useCallback, useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ChoiceList } from '@/feature/people/clients/components/filter/ChoiceList';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { NullProgram } from '@/feature/people/clients/components/filter/NullProgram';
import { useFilterChoice } from '@/feature/people/clients/components/filter/useFilterChoice';
import { clientImages } from '@/feature/people/clients/images';
import { getPrograms } from '@/feature/training/programs/library/actions';
import { PROGRAM_LISTS, type ProgramListName } from '@/feature/training/programs/library/types';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { byProgram, header } = strings.clientFilter;

/** Filters the client list by the program that the clients follow. */
export const ProgramFilter = () => {
  const dispatch = useDispatch();
  const programs = useAppSelector(({ program }) => program.programs);
  const { choice, setChoice, frame } = useFilterChoice('program');
  const load = useCallback(() => void dispatch(getPrograms()), [dispatch]);
  useEffect(load, [load]);
  const failure = <NullScreen onRetry={load} type={NullScreen.Type.SomethingWentWrong} />;
  // True if all lists have failed to load. If only some have failed, their sections show the error.
  const hasNone = PROGRAM_LISTS.every((type) => programs[type] === null);
  const emptyOf = (type: ProgramListName) => {
    if (programs[type]) return <NullProgram type={type} />;
    return programs[type] === null && !hasNone ? failure : undefined;
  };
  const section = (title: string, type: ProgramListName) => ({
    title,
    empty: emptyOf(type),
    data: (programs[type] ?? []).map(({ id, name }) => ({
      key: `programFilter_${type}_${id}`,
      text: name,
      icon: clientImages.program,
      isChosen: id === choice,
      onPress: () => setChoice(id),
    })),
  });
  return (
    <FilterScreen {...frame} isLoading={PROGRAM_LISTS.some((type) => programs[type] === undefined)} title={byProgram}>
      <ChoiceList
        empty={hasNone ? failure : undefined}
        sections={[section(header.sharedPrograms, 'shared'), section(header.myPrograms, 'mine')]}
      />
    </FilterScreen>
  );
};

import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ChoiceList } from '@/feature/people/clients/components/filter/ChoiceList';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { NullProgram } from '@/feature/people/clients/components/filter/NullProgram';
import { useFilterChoice } from '@/feature/people/clients/components/filter/useFilterChoice';
import { clientImages } from '@/feature/people/clients/images';
import { getPrograms } from '@/feature/training/programs/library/actions';
import type { ProgramListName } from '@/feature/training/programs/library/types';

const { byProgram, header } = strings.clientFilter;

/** The clients who follow one of the business's programs. */
export const ProgramFilter = () => {
  const dispatch = useDispatch();
  const programs = useAppSelector(({ program }) => program.programs);
  const { choice, setChoice, frame } = useFilterChoice('program');
  useEffect(() => {
    dispatch(getPrograms());
  }, [dispatch]);
  const section = (title: string, type: ProgramListName) => ({
    title,
    empty: programs[type] ? <NullProgram type={type} /> : undefined,
    data: (programs[type] ?? []).map(({ id, name }) => ({
      key: `programFilter_${type}_${id}`,
      text: name,
      icon: clientImages.program,
      isChosen: id === choice,
      onPress: () => setChoice(id),
    })),
  });
  return (
    <FilterScreen {...frame} title={byProgram}>
      <ChoiceList sections={[section(header.sharedPrograms, 'shared'), section(header.myPrograms, 'mine')]} />
    </FilterScreen>
  );
};

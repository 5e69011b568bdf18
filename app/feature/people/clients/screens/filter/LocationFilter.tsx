import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getUserLocations } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ChoiceList } from '@/feature/people/clients/components/filter/ChoiceList';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { useFilterChoice } from '@/feature/people/clients/components/filter/useFilterChoice';
import { clientImages } from '@/feature/people/clients/images';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { byLocation, header } = strings.clientFilter;

/** Filters the client list by one of the business's locations. */
export const LocationFilter = () => {
  const dispatch = useDispatch();
  const locations = useAppSelector(User.getUserLocations);
  const { choice, setChoice, frame } = useFilterChoice('location');
  useEffect(() => {
    dispatch(getUserLocations());
  }, [dispatch]);
  // A closed location may still have clients. It is shown only if the filter already selects it.
  const open = locations.filter(({ id, isActive }) => isActive !== false || id === choice);
  return (
    <FilterScreen {...frame} title={byLocation}>
      <ChoiceList
        empty={<NullScreen onRetry={() => dispatch(getUserLocations())} type={NullScreen.Type.Data} />}
        sections={[
          {
            title: header.selectLocation,
            data: open.map(({ id, name }) => ({
              key: `locationFilter_${id}`,
              text: name,
              icon: clientImages.location,
              isChosen: id === choice,
              onPress: () => setChoice(id),
            })),
          },
        ]}
      />
    </FilterScreen>
  );
};

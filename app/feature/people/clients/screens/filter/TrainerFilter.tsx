import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchMoreTrainers, getTrainers, searchTrainerByName } from '@/feature/people/clients/actions/trainers';
import { ChoiceList } from '@/feature/people/clients/components/filter/ChoiceList';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { SelectableProfileItem } from '@/feature/people/clients/components/filter/SelectableProfileItem';
import { useFilterChoice } from '@/feature/people/clients/components/filter/useFilterChoice';
import { clientImages } from '@/feature/people/clients/images';
import { workingFilter } from '@/feature/people/clients/selectors/clientList';
import { trainerIsNotInSelectedLocation } from '@/feature/people/clients/selectors/filterModel';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';
import { AlertLabel } from '@/ui/text/AlertLabel';

const { byTrainer, header, searchForATrainer, trainerNotInLocation } = strings.clientFilter;

/** Filters the client list by one of the business's trainers. */
export const TrainerFilter = () => {
  const dispatch = useDispatch();
  const { data, searchList, onSearch, isLoading } = useAppSelector(({ userTrainers }) => userTrainers);
  const location = useAppSelector((state) => workingFilter(state).location);
  const { choice, setChoice, frame } = useFilterChoice('trainer');
  const [text, setText] = useState('');
  useEffect(() => {
    dispatch(getTrainers());
  }, [dispatch]);

  const search = (name = '') => {
    setText(name);
    dispatch(searchTrainerByName(name));
  };
  const trainers = onSearch ? searchList : data;
  const isFound = trainers.length > 0;
  return (
    <FilterScreen {...frame} isLoading={isLoading} onRemove={isFound ? frame.onRemove : undefined} title={byTrainer}>
      {choice && trainerIsNotInSelectedLocation(trainers, choice, location) ? (
        <View style={styles.strip}>
          <Image source={clientImages.alert} style={styles.alert} />
          <AlertLabel style={styles.warning}>{trainerNotInLocation}</AlertLabel>
        </View>
      ) : null}
      <SearchRow>
        <SearchBar onChangeText={search} placeholder={searchForATrainer} value={text} />
      </SearchRow>
      <ChoiceList
        drawItem={({ text: name, profileIconUrl, isChosen, onPress }) => (
          <SelectableProfileItem onPress={onPress} profileIconUrl={profileIconUrl} selected={isChosen} text={name} />
        )}
        empty={
          onSearch ? (
            <TextNullScreen type={TextNullScreen.Type.TrainerPicker} />
          ) : isLoading ? undefined : (
            // The current user is a trainer too. So an empty list means that loading failed.
            <NullScreen onRetry={() => dispatch(getTrainers())} type={NullScreen.Type.SomethingWentWrong} />
          )
        }
        loaded={onSearch ? undefined : data}
        onNextPage={() => dispatch(fetchMoreTrainers())}
        sections={[
          {
            title: header.selectTrainer,
            data: trainers.map(({ id, firstName = '', lastName = '', profileIconUrl }, position) => ({
              key: `trainerFilter_${id}_${position}`,
              text: `${firstName} ${lastName}`.trim(),
              profileIconUrl,
              isChosen: id === choice,
              onPress: () => setChoice(id),
            })),
          },
        ]}
      />
    </FilterScreen>
  );
};

const { dark, settingsBackground } = colorTable.colors;

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: settingsBackground,
  },
  alert: { width: 20, height: 20, marginRight: 8 },
  warning: { flex: 1, color: dark, fontSize: 15 },
});

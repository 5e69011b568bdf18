import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { addProgramToGroup } from '@/feature/community/groups/actions';
import { GroupScreen } from '@/feature/community/groups/components/GroupScreen';
import { ProgramFolders } from '@/feature/community/groups/components/ProgramFolders';
import { restructureImportMasterProgram, restructureSearchedPrograms } from '@/feature/community/groups/masterPrograms';
import { isGroupBusy } from '@/feature/community/groups/selectors';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import {
  changeDatePickerVisibility,
  clearSearchedPrograms,
  searchPrograms,
} from '@/feature/training/programs/library/actions';
import type { MasterProgram } from '@/feature/training/programs/library/types';
import { Hideable } from '@/platform/hideable/Hideable';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { useForm } from '@/ui/form/useForm';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.groups;

type Held = { selected?: MasterProgram | null; startDate?: string };
const nothing: Held = {};

/** Selects a program for a group's members and its start date. */
export const SubscribeToProgram = ({ route }: ScreenProps<'SubscribeToProgram'>) => {
  const { groupID, title = texts.subscribeTo } = route.params;
  const dispatch = useDispatch();
  const library = useAppSelector(({ program }) => program);
  const inProgress = useAppSelector(isGroupBusy(groupID));
  // Keeps the selected date, so that it is selected again if the server refuses the request.
  const { held, hold, isChanged, press, leave } = useForm('groupProgram', groupID, nothing, {
    isChanged: ({ selected }) => Boolean(selected),
  });
  const { selected, startDate } = held;
  const [searchQuery, setSearchQuery] = useState('');
  // The search starts when the user stops typing. Until then, the old results must not be shown.
  const [isTyping, setTyping] = useState(false);
  if (isTyping && library.inProgress) setTyping(false);
  useEffect(() => {
    dispatch(clearSearchedPrograms());
    dispatch(changeDatePickerVisibility(false));
  }, [dispatch]);

  const search = (text: string) => {
    dispatch(searchPrograms(text));
    setSearchQuery(text);
    setTyping(text.trim() !== '');
  };
  const select = (program: MasterProgram) => hold({ selected: program.id === selected?.id ? null : program });
  const isSearching = searchQuery.trim() !== '';
  const found = restructureSearchedPrograms(library.searchedPrograms, library);
  return (
    <>
      <Hideable isHidden={library.datePickerVisible} style={styles.screen}>
        <GroupScreen
          inProgress={inProgress}
          left={<BackButton onPress={leave} />}
          right={
            <NavbarText
              disabled={!isChanged}
              onPress={() => dispatch(changeDatePickerVisibility(true))}
              text={strings.navbar.next}
              textWeight="bold"
            />
          }
          title={title}
        >
          <View style={styles.search}>
            <SearchBar onChangeText={search} placeholder={texts.searchPrograms} value={searchQuery} />
            <AnimatedLabel style={styles.note}>{strings.bannerStrings.subscribeInfo}</AnimatedLabel>
          </View>
          {isSearching ? (
            <View style={styles.screen}>
              <ProgramFolders
                defaultOpen
                folders={found}
                // An open folder keeps its height when its content changes. So new search results need a new key, which
                // replaces the folders.
                key={library.searchedPrograms.map(({ id }) => id).join()}
                selected={selected}
                selectWorkout={select}
              />
              <FullScreenLoader inProgress={isTyping || library.inProgress} overlayColor="white" />
            </View>
          ) : (
            <ProgramFolders
              folders={restructureImportMasterProgram(library)}
              selected={selected}
              selectWorkout={select}
            />
          )}
        </GroupScreen>
      </Hideable>
      <CalendarPicker
        closePickerOnNext={false}
        dates={startDate ? [startDate] : []}
        mode={DATE_PICKER_MODE.select}
        onDatesPicked={([day]) => {
          hold({ startDate: day });
          if (selected) press(() => dispatch(addProgramToGroup(groupID, selected.id, day)));
        }}
        onRequestClose={() => dispatch(changeDatePickerVisibility(false))}
        selectButton={strings.navbar.attach}
        subtitle={false}
        title={texts.selectDate}
        visible={library.datePickerVisible}
      />
    </>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  search: {
    ...column,
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  note: { fontSize: 13, lineHeight: 18, color: colorTable.colors.gray3 },
});

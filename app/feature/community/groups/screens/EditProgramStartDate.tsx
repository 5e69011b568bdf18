import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getFormattedDate } from '@/common/dates/dateHelpers';
import { TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { addProgramToGroup } from '@/feature/community/groups/actions';
import { GroupScreen } from '@/feature/community/groups/components/GroupScreen';
import { useGroupProgram } from '@/feature/community/groups/components/useGroupProgram';
import { isGroupBusy } from '@/feature/community/groups/selectors';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { Hideable } from '@/platform/hideable/Hideable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { useEditor } from '@/ui/form/useEditor';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { groups: texts, navbar } = strings;

/** The form for changing the start date of a group's program. */
export const EditProgramStartDate = ({ route }: ScreenProps<'EditProgramStartDate'>) => {
  const { groupID } = route.params;
  const dispatch = useDispatch();
  const { program, startDate, subscribeType } = useGroupProgram(groupID).program;
  const inProgress = useAppSelector(isGroupBusy(groupID));
  const [isPicking, setPicking] = useState(false);
  const { values, change, save, leave } = useEditor({
    name: 'groupProgramStart',
    id: groupID,
    record: { date: startDate },
    onSave: ({ values: { date } }) => {
      if (!program || !date || date === startDate) return dispatch(navigateBack());
      // Keeps the subscription type: the program stays the members' core program or an additional one.
      return dispatch(addProgramToGroup(groupID, program.id, date, subscribeType));
    },
  });
  const { date } = values;
  return (
    <>
      <Hideable isHidden={isPicking} style={styles.screen}>
        <GroupScreen
          inProgress={inProgress}
          left={<NavbarText onPress={leave} text={navbar.cancel} />}
          right={<PrimaryText disabled={inProgress} onPress={save} text={navbar.save} />}
          title={texts.editStartDate}
        >
          <View style={styles.row}>
            <AnimatedLabel numberOfLines={1} style={styles.name}>
              {program?.name}
            </AnimatedLabel>
            <LinkButton
              onPress={() => setPicking(true)}
              text={date ? getFormattedDate(date, TITLE_DATE_FORMAT) : texts.selectDate}
              textStyle={styles.date}
            />
          </View>
        </GroupScreen>
      </Hideable>
      <CalendarPicker
        dates={date ? [date] : []}
        mode={DATE_PICKER_MODE.select}
        onDatesPicked={([day]) => change({ date: day })}
        onRequestClose={() => setPicking(false)}
        selectButton={navbar.apply}
        subtitle={false}
        title={texts.selectDate}
        visible={isPicking}
      />
    </>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  row: { ...column, flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  name: { flex: 1, fontSize: 17, color: colorTable.colors.dark },
  date: { fontSize: 17 },
});

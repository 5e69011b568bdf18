import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { unitCaliper, unitsShort } from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { ItemCommentsButton } from '@/feature/community/comments/components/ItemCommentsButton';
import { saveBodyStats } from '@/feature/progress/bodyStats/actions';
import { pickCaliper } from '@/feature/progress/bodyStats/caliper';
import { BodyCountour } from '@/feature/progress/bodyStats/components/BodyCountour';
import { CaliperBodyFat } from '@/feature/progress/bodyStats/components/CaliperBodyFat';
import { RowDivider } from '@/feature/progress/bodyStats/components/RowDivider';
import { RowItem } from '@/feature/progress/bodyStats/components/RowItem';
import { RowWithInput } from '@/feature/progress/bodyStats/components/RowWithInput';
import { girthsOf, isValid, toMeasures } from '@/feature/progress/bodyStats/measures';
import { bodyStatsEntries, bodyStatsSelectors } from '@/feature/progress/bodyStats/selectors';
import { COMPOSITION, type MeasureTexts } from '@/feature/progress/bodyStats/types';
import { useBodyStatsForm } from '@/feature/progress/bodyStats/useBodyStatsForm';
import { useInputOrder } from '@/feature/progress/bodyStats/useInputOrder';
import { unableToSaveAlert } from '@/ui/dialogs/alertDialogs';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { useEntry } from '@/ui/loading/useEntry';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { Tabs } from '@/ui/tabs/Tabs';

const {
  composition,
  girths,
  measures: titles,
  navigationBarCancelText,
  navigationBarSaveText,
  sides,
} = strings.bodyStats;

const sideTabs = [
  { title: sides.left, value: false },
  { title: sides.right, value: true },
];

const FIGURE_WIDTH = 132;
/** The width of the longest field name with a number, its unit and all margins. */
const FIELDS_WIDTH = 228;

const typed = COMPOSITION.filter((one) => one.isTyped);

/** The form for the measures of one day. */
export function BodyStats({ route: { params } }: ScreenProps<'BodyStats'>) {
  const { id, isCreatedFromGraph } = params;
  const dispatch = useDispatch();
  const { entry, inProgress: isLoading, date = params.date, title, outcome } = useEntry(bodyStatsEntries, params);
  const { unitWeight, unitBodystats } = useAppSelector(unitsShort);
  const { width } = useWindowDimensions();
  const form = useBodyStatsForm({
    id,
    entry,
    onSave: ({ values, changes }) => {
      const isSound = Object.entries(values).every(([name, text]) =>
        isValid(name as keyof MeasureTexts, text, unitWeight),
      );
      if (!isSound) return unableToSaveAlert();
      dispatch(saveBodyStats({ id: Number(id), date, isCreatedFromGraph, bodyMeasures: toMeasures(values, changes) }));
    },
  });
  const { values: texts, bodyPart, showRightSide, caliperDialog } = form;
  const inProgress = isLoading || form.isSaving;
  const sex = useAppSelector(bodyStatsSelectors.sex);
  const age = useAppSelector(bodyStatsSelectors.age);

  const girthNames = girthsOf(showRightSide ? 'right' : 'left');
  const inputOf = useInputOrder([...typed.map(({ name }) => name), ...girthNames]);

  const drawInput = (name: (typeof typed)[number]['name'] | (typeof girthNames)[number], unit: string) => (
    <RowWithInput
      key={name}
      {...inputOf(name)}
      onChangeText={(text) => form.change({ [name]: text })}
      onFocus={() => form.focus(name)}
      title={titles[name]}
      unit={unit}
      valid={isValid(name, texts[name], unitWeight)}
      value={texts[name]}
    />
  );

  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: title,
          headerLeft: <NavbarText onPress={form.leave} text={navigationBarCancelText} />,
          headerRight: entry && (
            <>
              {entry.status === 'tracked' && (
                <ItemCommentsButton attachTo={id} loaded={entry.numberOfComments} type="bodyStats" />
              )}
              <PrimaryText disabled={inProgress || !form.isChanged} onPress={form.save} text={navigationBarSaveText} />
            </>
          ),
        })}
      />
      <KeyboardAvoidingContainer>
        <Loadable data={entry} {...outcome}>
          {() => (
            <ScrollView contentContainerStyle={styles.content}>
              <ListSectionTitle text={composition} />
              <View style={styles.fields}>
                {typed.map(({ name, unit }) => drawInput(name, unit === '%' ? unit : unitWeight))}
              </View>
              <RowItem
                disableGraphs={false}
                handlePress={() => form.holdCaliper(pickCaliper(texts))}
                title={titles.caliperBF}
                unit="%"
                valid={isValid('caliperBF', texts.caliperBF, unitWeight)}
                value={texts.caliperBF}
              />
              <RowDivider />
              <ListSectionTitle text={girths} />
              <Tabs data={sideTabs} onChange={form.selectSide} selected={showRightSide} />
              <View style={styles.body}>
                <BodyCountour bodyPart={bodyPart} sex={sex} width={Math.min(FIGURE_WIDTH, width - FIELDS_WIDTH)} />
                <View style={styles.girths}>{girthNames.map((name) => drawInput(name, unitBodystats))}</View>
              </View>
            </ScrollView>
          )}
        </Loadable>
        <FullScreenLoader inProgress={inProgress} />
      </KeyboardAvoidingContainer>
      {caliperDialog && (
        <CaliperBodyFat
          age={age}
          bodyMeasures={texts}
          onChange={form.holdCaliper}
          onRequestClose={() => form.holdCaliper()}
          onSave={form.saveCaliper}
          sex={sex}
          texts={caliperDialog}
          unit={unitCaliper}
        />
      )}
      <HideTalkingHead />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { ...column, paddingBottom: 32 },
  fields: { paddingHorizontal: 16 },
  body: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 16 },
  girths: { flex: 1 },
});

import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { unitCaliper, unitsShort } from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { openComments } from '@/feature/community/comments/actions';
import { saveBodyStats } from '@/feature/progress/bodyStats/actions';
import { pickCaliper } from '@/feature/progress/bodyStats/caliper';
import { BodyCountour } from '@/feature/progress/bodyStats/components/BodyCountour';
import { CaliperBodyFat } from '@/feature/progress/bodyStats/components/CaliperBodyFat';
import { RowDivider } from '@/feature/progress/bodyStats/components/RowDivider';
import { RowItem } from '@/feature/progress/bodyStats/components/RowItem';
import { RowWithInput } from '@/feature/progress/bodyStats/components/RowWithInput';
import { UnavailableEntry } from '@/feature/progress/bodyStats/components/UnavailableEntry';
import { girthsOf, isValid, toMeasures } from '@/feature/progress/bodyStats/measures';
import { bodyStatsSelectors } from '@/feature/progress/bodyStats/selectors';
import type { MeasureTexts } from '@/feature/progress/bodyStats/types';
import { useBodyStatsForm } from '@/feature/progress/bodyStats/useBodyStatsForm';
import { useEntry } from '@/feature/progress/bodyStats/useEntry';
import { useInputOrder } from '@/feature/progress/bodyStats/useInputOrder';
import { showDiscardAlert, unableToSaveAlert } from '@/ui/dialogs/alertDialogs';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { CommentsButton } from '@/ui/navbar/CommentsButton';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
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

/** Leaves room for the fields on the narrowest phones. */
const FIGURE_WIDTH = 132;

/** Where a day's measures are entered and corrected. */
export function BodyStats({ route: { params } }: ScreenProps<'BodyStats'>) {
  const { id, isCreatedFromGraph } = params;
  const dispatch = useDispatch();
  const { entry, error, inProgress, read, date, title } = useEntry(params);
  const form = useBodyStatsForm(id, entry);
  const { texts, bodyPart, showRightSide, caliperDialog, isDirty } = form;
  const { unitWeight, unitBodystats } = useAppSelector(unitsShort);
  const sex = useAppSelector(bodyStatsSelectors.sex);
  const age = useAppSelector(bodyStatsSelectors.age);

  const girthNames = girthsOf(showRightSide ? 'right' : 'left');
  const inputOf = useInputOrder(['bodyWeight', 'bodyFatPercent', ...girthNames]);

  const close = () => dispatch(navigateBack());
  const cancel = () => (isDirty ? showDiscardAlert(close) : close());
  const save = () => {
    const isSound = Object.entries(texts).every(([name, text]) =>
      isValid(name as keyof MeasureTexts, text, unitWeight),
    );
    if (!isSound) return unableToSaveAlert();
    dispatch(saveBodyStats({ id: Number(id), date, isCreatedFromGraph, bodyMeasures: toMeasures(texts) }));
  };
  const handleBack = () => {
    if (!inProgress) cancel();
    return true;
  };
  const drawInput = (name: 'bodyWeight' | 'bodyFatPercent' | (typeof girthNames)[number], unit: string) => (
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

  if (error || (!entry && !inProgress)) {
    return <UnavailableEntry error={error} onClose={cancel} onRetry={read} title={title} />;
  }
  return (
    <View style={styles.screen}>
      <BackHardwareHandler onBack={handleBack} />
      <Header
        {...buildHeaderProps({
          disabled: inProgress,
          headerTitle: title,
          headerLeft: <NavbarText onPress={cancel} text={navigationBarCancelText} />,
          headerRight: (
            <>
              {entry?.status === 'tracked' && (
                <CommentsButton
                  count={entry.numberOfComments}
                  onPress={() => dispatch(openComments({ type: 'bodyStats', attachTo: id }))}
                />
              )}
              <PrimaryText disabled={!isDirty} onPress={save} text={navigationBarSaveText} />
            </>
          ),
        })}
      />
      <KeyboardAvoidingContainer>
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          <ListSectionTitle text={composition} />
          <View style={styles.fields}>
            {drawInput('bodyWeight', unitWeight)}
            {drawInput('bodyFatPercent', '%')}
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
            <BodyCountour bodyPart={bodyPart} sex={sex} width={FIGURE_WIDTH} />
            <View style={styles.girths}>{girthNames.map((name) => drawInput(name, unitBodystats))}</View>
          </View>
        </ScrollView>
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
      <FullScreenLoader inProgress={inProgress} />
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

/*
 * Shows a field for each skin fold of the chosen mode and works out the body fat again on each
 * render. The dialog doesn't keep the typed text itself: accepted input and a change of mode go
 * out through `onChange` and come back as `texts`. The outcome then decides the hint, the figure
 * and whether the user can save. Closing goes through `useUnsaved`, which can ask whether `texts`
 * differ from the saved measures.
 */
import isEqual from 'fast-deep-equal';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { foldsOf, pickCaliper, workOutBodyFat } from '@/feature/progress/bodyStats/caliper';
import { RowWithInput } from '@/feature/progress/bodyStats/components/RowWithInput';
import { CaliperSite, type CaliperTexts } from '@/feature/progress/bodyStats/types';
import { useInputOrder } from '@/feature/progress/bodyStats/useInputOrder';
import { useAnnouncement } from '@/platform/screenReader/useAnnouncement';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { HeaderDropdownTitle } from '@/ui/menus/header/HeaderDropdownTitle';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { Modal } from '@/ui/screen/Modal';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /** The saved measures. */
  bodyMeasures: CaliperTexts;
  /** The text that the user has typed so far. */
  texts: CaliperTexts;
  /**
   * Receives the complete set of texts with the change applied, not just the changed field.
   */
  onChange: (texts: CaliperTexts) => void;
  /** Called with the folds and the body fat calculated from them. */
  onSave: (measures: CaliperTexts & { caliperBF: string }) => void;
  onRequestClose: () => void;
  unit: string;
  sex?: string;
  age?: number;
};

const { caliper, navigationBarCancelText, navigationBarSaveText } = strings.bodyStats;

/**
 * One section with an item per mode. `mode` travels beside the text, so that `onPress` gets the
 * value and needn't look it up by its title.
 */
const modes = [{ data: Object.values(CaliperSite).map((mode) => ({ text: caliper.sites[mode], mode })) }];

/** A dialog that calculates the body fat from skin folds. */
export const CaliperBodyFat = ({ bodyMeasures, texts, onChange, onSave, onRequestClose, unit, sex, age }: Props) => {
  const folds = foldsOf(texts.caliperMode, sex);
  const inputOf = useInputOrder(folds);
  const outcome = workOutBodyFat(texts, sex, age);
  // Also true when all folds are empty, as the outcome is then an empty `caliperBF`. This lets the
  // user save a cleared body fat.
  const isKnown = 'caliperBF' in outcome;
  const bodyFat = isKnown && outcome.caliperBF !== '' && `${outcome.caliperBF} %`;
  // Empty folds are a known outcome without a figure, so they share the hint for missing folds.
  // Otherwise the problem's name is the key of its text.
  const hint = bodyFat ? caliper.result : caliper[isKnown ? 'missingFolds' : outcome.problem];
  useAnnouncement(bodyFat ? `${hint} ${bodyFat}` : hint);
  const save = () => {
    // Folds that the chosen mode doesn't show are saved too, because `texts` keeps them when the
    // mode changes from seven sites to three.
    if (isKnown) onSave({ ...texts, ...outcome });
  };
  // `pickCaliper` reduces the saved measures to the folds and the mode, since any further key
  // would make the two sides unequal. Choosing another mode counts as a change by itself.
  const isChanged = !isEqual(texts, pickCaliper(bodyMeasures));
  const leave = useUnsaved(() => isChanged);
  // Shared by the cancel button and the modal's own close request, such as Android's back button,
  // so both take the same check.
  const close = () => leave(onRequestClose);
  const title = (
    <HeaderDropdownTitle
      data={modes}
      onPress={({ mode }) => onChange({ ...texts, caliperMode: mode })}
      title={caliper.sites[texts.caliperMode]}
    />
  );
  return (
    <Modal animationType="slide" onRequestClose={close}>
      <View style={styles.page}>
        <Header
          {...buildHeaderProps({
            headerTitle: title,
            headerTitleReplaceable: false,
            headerLeft: <NavbarText onPress={close} text={navigationBarCancelText} />,
            headerRight: <PrimaryText disabled={!isKnown || !isChanged} onPress={save} text={navigationBarSaveText} />,
          })}
        />
        <KeyboardAvoidingContainer>
          <ScrollView contentContainerStyle={styles.content}>
            {folds.map((fold) => (
              <RowWithInput
                key={fold}
                {...inputOf(fold)}
                onChangeText={(text) => onChange({ ...texts, [fold]: text })}
                title={caliper[fold]}
                unit={unit}
                value={texts[fold]}
              />
            ))}
            <View aria-live="polite" style={styles.result}>
              <AnimatedLabel style={styles.hint}>{hint}</AnimatedLabel>
              {bodyFat && <AnimatedLabel style={styles.value}>{bodyFat}</AnimatedLabel>}
            </View>
          </ScrollView>
        </KeyboardAvoidingContainer>
      </View>
    </Modal>
  );
};

const { dark, gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: white },
  content: { ...column, padding: 16 },
  result: { alignItems: 'center', paddingVertical: 32 },
  hint: { fontSize: 15, textAlign: 'center', color: gray3 },
  value: { fontSize: 40, fontWeight: '500', color: dark },
});

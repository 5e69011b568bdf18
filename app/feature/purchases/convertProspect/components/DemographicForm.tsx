/*
 * Collects a guest's answers to the questions of a plan and hands them to the checkout. Each edit
 * goes to the store through `enterAnswers` and comes back as `entered`, from which every render
 * works out again which questions are asked, which choices they offer and which answers are wrong.
 * What the component keeps itself concerns only the display: whether errors may show and where
 * each question lies.
 */
import { useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { enterAnswers, setConvertProspectForm } from '@/feature/purchases/convertProspect/actions';
import { Field } from '@/feature/purchases/convertProspect/components/Field';
import {
  getKnownAnswers,
  mergeData,
  readAnswers,
  transformArray,
  updateVisibility,
} from '@/feature/purchases/convertProspect/questions';
import { getEnteredAnswers } from '@/feature/purchases/convertProspect/selectors';
import { type DemographicField, FieldOptionCode } from '@/feature/purchases/convertProspect/types';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { planId: string; questions: DemographicField[] };

/** The form with the questions that a guest must answer to join with this membership plan. */
export const DemographicForm = ({ planId, questions }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const profile = useAppSelector((state) => User.profile(state, User.id(state, true)));
  const entered = useAppSelector(getEnteredAnswers);
  const fields = useMemo(() => mergeData(questions), [questions]);
  // Entered answers are spread last and win over those known from the profile. An entered empty
  // string wins too, so a field that the guest has cleared isn't filled from the profile again.
  const answers = { ...getKnownAnswers(profile, fields), ...entered };
  const [isChecked, setChecked] = useState(false);
  const scroll = useRef<ScrollView>(null);
  // The top of each question by its code. It is a ref because a new measurement shouldn't cause
  // another render.
  const tops = useRef<Record<string, number>>({});
  const asked = updateVisibility(fields, answers);
  const { answers: read, errors } = readAnswers(fields, answers);

  // With `US` as the current country, choosing `CA` sends the new country and an empty state in
  // one action. Choosing `US` again, or a country for the first time, adds no `state` key, so an
  // existing state is kept.
  const change = (code: string, value: string) =>
    dispatch(
      enterAnswers({
        [code]: value,
        // Clears the state or province when the guest selects another country.
        ...(code === FieldOptionCode.country &&
          answers.country &&
          value !== answers.country && { [FieldOptionCode.state]: '' }),
      }),
    );
  const submit = () => {
    // From the first press on, errors are visible and follow each edit, because they are computed
    // anew in every render.
    setChecked(true);
    // `asked` has the order of the screen, so this finds the topmost wrong question. An error in a
    // question that isn't displayed doesn't stop the guest, who couldn't correct it.
    const wrong = asked.find(({ fieldOptionCode }) => errors[fieldOptionCode]);
    // Leaves a gap of 16 above the question: a top of 300 scrolls to 284, and a top of 10 to 0
    // instead of -6.
    if (wrong) return scroll.current?.scrollTo({ y: Math.max(0, tops.current[wrong.fieldOptionCode] - 16) });
    // Stored before the navigation, so that the form is already there when the checkout opens.
    dispatch(setConvertProspectForm(read));
    dispatch(
      navigateTo(
        allowTotalRedesign
          ? RouteNames.ConvertProspectCheckoutScreenReimagine
          : RouteNames.ConvertProspectCheckoutScreen,
        { planId },
      ),
    );
  };
  const Button = allowTotalRedesign ? XolStyledButton : StyledButton;
  return (
    <KeyboardAvoidingContainer>
      <ScrollView contentContainerStyle={styles.content} ref={scroll}>
        {!allowTotalRedesign && (
          <AnimatedLabel accessibilityRole="header" style={styles.heading}>
            {strings.convertProspect.memberInformation}
          </AnimatedLabel>
        )}
        {asked.map((field) => {
          const code = field.fieldOptionCode;
          return (
            <View
              key={code}
              onLayout={({ nativeEvent }) => {
                // `y` is relative to the parent, here the scroll content, and can therefore serve
                // as a scroll offset. Another wrapper around the questions would break this.
                tops.current[code] = nativeEvent.layout.y;
              }}
            >
              <Field
                choices={transformArray(code, answers, fields)}
                error={isChecked ? errors[code] : undefined}
                field={field}
                onChange={(value) => change(code, value)}
                value={answers[code] ?? ''}
              />
            </View>
          );
        })}
        <Button buttonStyle={styles.button} onPress={submit} text={strings.dialogs.continue.toUpperCase()} />
      </ScrollView>
    </KeyboardAvoidingContainer>
  );
};

const styles = StyleSheet.create({
  content: { gap: 20, padding: 16, paddingBottom: 40 },
  heading: { fontSize: 18, lineHeight: 24, fontWeight: 'bold', color: colorTable.colors.dark },
  button: { marginTop: 8 },
});

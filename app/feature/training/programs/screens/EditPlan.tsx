import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { addPlan, saveAsPlan, savePlan } from '@/common/programs/actions';
import { getPlanDataStatusFromState } from '@/common/programs/selectors';
import { EditPlanMode, PlanDurationType, PlanScheduleType, type TrainingPlanPhase } from '@/common/programs/types';
import { colorTable } from '@/common/theme/colorTable';
import { useOpenedDay } from '@/common/today/useOpenedDay';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { DateRow } from '@/feature/training/programs/components/DateRow';
import { DurationRow } from '@/feature/training/programs/components/DurationRow';
import {
  getAvailableDate,
  getEndDate,
  getPlanType,
  preparePlanData,
  specificLength,
  withoutDates,
} from '@/feature/training/programs/phaseDraft';
import { setPlanType } from '@/feature/training/programs/phases/actions';
import { findPlanByPlanID } from '@/feature/training/workoutDef/selectors';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { InputRow } from '@/ui/list/InputRow';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { SelectableItem } from '@/ui/list/selectable/SelectableItem';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { EditorHeader } from '@/ui/navbar/EditorHeader';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

const texts = strings.trainingPlanStrings;
const planTypes = [
  { type: PlanScheduleType.Schedule, text: texts.planTypes.dated },
  { type: PlanScheduleType.Ongoing, text: texts.planTypes.ongoing },
];

/** The editor for a phase of the client's own program: a new phase, an existing one, or a copy. */
export const EditPlan = ({ route: { params } }: ScreenProps<'editPlan'>) => {
  const { planMode, saveAsPlanId = null } = params;
  const isEdit = planMode === EditPlanMode.Edit;
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const phases = useAppSelector((state) => getPlanDataStatusFromState(state, userID).data ?? []);
  const source = useAppSelector((state) => findPlanByPlanID(state, saveAsPlanId));

  // Keep the start date that was calculated when the screen opened. A save reloads the phases while this screen is
  // still open, and a new calculation would then return another date.
  const [availableDate] = useState(() => getAvailableDate(phases));
  const startDate = useOpenedDay(availableDate);
  const [enablePlanType] = useState(planMode === EditPlanMode.Add && !phases.length);
  const record = preparePlanData(isEdit, startDate, source);

  const { values, change, isSaving, save, leave, view, show } = useEditor({
    name: 'phase',
    id: source && (isEdit ? source.id : `copyOf_${source.id}`),
    record,
    view: { planType: PlanScheduleType.Schedule as PlanScheduleType },
    onSave: ({ seen }) => {
      if (!name.trim()) return dispatch(showInfo('', texts.givePlanName));
      if (!isOngoing && endDate < start) return dispatch(showInfo('', texts.errorDateRange));
      const length = isOngoing ? withoutDates : { startDate: start, endDate, duration, durationType };
      const phase = { ...values, ...length, name: name.trim() };
      if (planMode === EditPlanMode.Add) return dispatch(addPlan(phase));
      const stored = phase as TrainingPlanPhase;
      return dispatch(isEdit ? savePlan(stored, false, seen as TrainingPlanPhase) : saveAsPlan(stored));
    },
  });
  const { name, instruction, duration = 1, durationType = PlanDurationType.SpecificDate } = values;
  const start = values.startDate ?? startDate;
  // The start date of a new phase can change after the user has selected its duration. So calculate the end again.
  const newEnd = isEdit ? undefined : getEndDate(start, duration, durationType);
  const endDate = newEnd ?? values.endDate ?? startDate;
  const { planType } = view;
  const selectedPlanType = enablePlanType ? planType : getPlanType(record);
  const isOngoing = selectedPlanType === PlanScheduleType.Ongoing;
  useEffect(() => {
    dispatch(setPlanType(planType));
    return () => void dispatch(setPlanType(PlanScheduleType.Schedule));
  }, [dispatch, planType]);

  return (
    <View style={styles.screen}>
      <EditorHeader
        disabled={isSaving}
        isNew={!isEdit}
        onBack={leave}
        onSave={save}
        title={isEdit ? texts.editPlanTitle : texts.addNewPlanTitle}
      />
      <Card>
        <KeyboardAvoidingContainer>
          <ScrollView contentContainerStyle={styles.content}>
            <InputRow
              autoFocus={!isEdit}
              maxLength={200}
              onChangeText={(text) => change({ name: text })}
              title={texts.nameTitle}
              value={name}
            />
            {enablePlanType && (
              <>
                <ListSection title={texts.datesTitle} />
                {planTypes.map(({ type, text }) => (
                  <SelectableItem
                    key={type}
                    onPress={() => show({ planType: type })}
                    selected={type === selectedPlanType}
                    singleSelect
                    text={text}
                  />
                ))}
              </>
            )}
            {!isOngoing && (
              <>
                <ListSection />
                <DateRow
                  date={start}
                  onChange={(date) =>
                    change({ startDate: date, endDate: getEndDate(date, duration, durationType) ?? endDate })
                  }
                  title={texts.startDateTitle}
                />
                <ListDivider offset={16} />
                <DurationRow
                  duration={duration}
                  durationType={durationType}
                  onChange={(count, type) =>
                    change({ duration: count, durationType: type, endDate: getEndDate(start, count, type) ?? endDate })
                  }
                />
                <ListDivider offset={16} />
                <DateRow
                  date={endDate}
                  onChange={(date) => change({ endDate: date, ...specificLength })}
                  title={texts.endDateTitle}
                />
              </>
            )}
            <ListSection title={texts.instructionsTitle} />
            <StyledTextInput
              accessibilityLabel={texts.instructionsTitle}
              maxLength={10_000}
              multiline
              onChangeText={(text) => change({ instruction: text })}
              placeholder={texts.instructionsPlaceHolder}
              style={styles.instructions}
              value={instruction}
            />
          </ScrollView>
        </KeyboardAvoidingContainer>
        <FullScreenLoader inProgress={isSaving} />
      </Card>
    </View>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { ...column, paddingBottom: 32 },
  instructions: { minHeight: 160, padding: 16, fontSize: 16, lineHeight: 22, textAlignVertical: 'top', color: dark },
});

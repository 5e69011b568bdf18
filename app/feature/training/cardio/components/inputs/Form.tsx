import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { levelName } from '@/common/workouts/cardioStatRows';
import { strings } from '@/core/strings/strings';
import { useInputOrder } from '@/feature/progress/bodyStats/useInputOrder';
import { InputWithUnit } from '@/feature/training/cardio/components/inputs/InputWithUnit';
import {
  fieldsOf,
  type InputField,
  isFieldValid,
  type StatField,
  TIME_FIELDS,
} from '@/feature/training/cardio/inputFields';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

const texts = strings.cardioStats;
const timeLabels = { timeHours: texts.hours, timeMinutes: texts.minutes, timeoutSeconds: texts.seconds };

type RowProps = { title: string; isValid: boolean; children: ReactNode };

const Row = ({ title, isValid, children }: RowProps) => {
  const { p } = useTypographyVariants();
  return (
    <View style={styles.row}>
      <AnimatedLabel style={[styles.title, !isValid && styles.invalid]} variant={p}>
        {title}
      </AnimatedLabel>
      {children}
    </View>
  );
};

type Props = {
  exerciseID: number;
  texts: Record<InputField, string>;
  onChange: (field: InputField, text: string) => void;
  /** The units of the distance and the speed. */
  unitDistance: string;
  unitSpeed: string;
};

/** The input fields for the results of an activity. */
export const Form = ({ exerciseID, texts: values, onChange, unitDistance, unitSpeed }: Props) => {
  const fields = fieldsOf(exerciseID);
  const inputOf = useInputOrder<InputField>([...TIME_FIELDS, ...fields]);
  const isValid = (field: InputField) => isFieldValid(field, values[field], exerciseID);
  const propsOf = (field: InputField) => ({
    ...inputOf(field),
    isValid: isValid(field),
    onChangeText: (text: string) => onChange(field, text),
    onFocus: () => {
      if (values[field] === '0') onChange(field, '');
    },
    value: values[field],
  });
  const titles: Record<StatField, [title: string, unit?: string]> = {
    distance: [texts.distance, unitDistance],
    speed: [texts.maxSpeed, `${unitSpeed}/h`],
    level: [levelName(exerciseID)],
    calories: [texts.calories],
  };
  return (
    <View style={styles.form}>
      <Row isValid={TIME_FIELDS.every(isValid)} title={texts.time}>
        <View style={styles.time}>
          {TIME_FIELDS.map((field) => (
            <InputWithUnit
              key={field}
              {...propsOf(field)}
              hideDelimeter
              isNarrow
              label={timeLabels[field]}
              onBlur={() => {
                if (!values[field]) onChange(field, '0');
              }}
              unit={texts.timeUnits[field]}
            />
          ))}
        </View>
      </Row>
      {fields.map((field) => {
        const [title, unit] = titles[field];
        return (
          <Fragment key={field}>
            <ListDivider />
            <Row isValid={isValid(field)} title={title}>
              <InputWithUnit {...propsOf(field)} label={title} unit={unit} />
            </Row>
          </Fragment>
        );
      })}
    </View>
  );
};

const { gray3, inputError } = colorTable.colors;

const styles = StyleSheet.create({
  form: { alignSelf: 'stretch' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 56, gap: 8 },
  title: { flexShrink: 1, fontSize: 16, color: gray3 },
  invalid: { color: inputError },
  time: { flexDirection: 'row', gap: 4 },
});

import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getHours, getMinutesRemain, getSeconds } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import type { UnitsRecord } from '@/common/units/types';
import { isMetricDistance } from '@/common/units/units';
import { UPLOAD_LIMITS } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { isRowingOrSwimming } from '@/feature/cardio/cardioTexts';
import type { CardioTarget } from '@/feature/cardio/types';
import { isWeightValid } from '@/ui/inputs/inputValidators';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { GENERAL, ROWER } = UPLOAD_LIMITS.WORKOUT_MAX_TRACKING_DISTANCE;
const texts = strings.cardio;

type FieldProps = {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  width: number;
  maxLength?: number;
  autoFocus?: boolean;
  isText?: boolean;
};

const Field = ({ label, width, isText = false, ...rest }: FieldProps) => (
  <View style={{ flexShrink: 1, width }}>
    <StyledTextInput
      {...rest}
      accessibilityLabel={label}
      keyboardType={isText ? 'default' : 'decimal-pad'}
      selectTextOnFocus={!isText}
      style={[styles.input, isText && styles.textInput]}
      testID={getTestID(TEST_ID.LABEL.INPUT, label)}
    />
    {!isText && <AnimatedLabel style={styles.label}>{label}</AnimatedLabel>}
  </View>
);

type Props = { update: (target: CardioTarget) => void };

const getUnitLabel = (unit: UnitsRecord['unitDistance'], exerciseID: number) => {
  if (isRowingOrSwimming(exerciseID)) return 'Meters';
  return isMetricDistance(unit) ? 'Kilometers' : 'Miles';
};

type DistanceProps = Props & { exerciseID: number; unit: UnitsRecord['unitDistance'] };

export const TargetDistance = ({ exerciseID, unit, update }: DistanceProps) => {
  const [text, setText] = useState('');
  const longest = isRowingOrSwimming(exerciseID) ? ROWER : GENERAL;
  const change = (typed: string) => {
    const next = typed.replace(',', '.');
    if (!isWeightValid(next) || Number(next) > longest) return;
    setText(next);
    update({ distance: Number(next), distanceUnit: unit });
  };
  return (
    <>
      <AnimatedLabel style={styles.title}>{texts.distance}</AnimatedLabel>
      <Field autoFocus label={getUnitLabel(unit, exerciseID)} onChangeText={change} value={text} width={180} />
    </>
  );
};

const timeFields = [
  { label: 'Hours', read: getHours, seconds: 3600 },
  { label: 'Minutes', read: getMinutesRemain, seconds: 60 },
  { label: 'Seconds', read: getSeconds, seconds: 1 },
];

/** 90 seconds become a minute and a half as soon as they are typed. */
export const TargetTime = ({ update }: Props) => {
  const [time, setTime] = useState(0);
  const change = (typed: string, { read, seconds }: (typeof timeFields)[number]) => {
    if (!/^\d*$/.test(typed)) return;
    const next = time + (Number(typed) - read(time)) * seconds;
    setTime(next);
    update({ time: next });
  };
  return (
    <>
      <AnimatedLabel style={styles.title}>{texts.time}</AnimatedLabel>
      <View style={styles.fields}>
        {timeFields.map((field, index) => (
          <Fragment key={field.label}>
            {index > 0 && <AnimatedLabel style={styles.divider}>:</AnimatedLabel>}
            <Field
              autoFocus={!index}
              label={field.label}
              maxLength={2}
              onChangeText={(typed) => change(typed, field)}
              value={String(field.read(time, ''))}
              width={84}
            />
          </Fragment>
        ))}
      </View>
    </>
  );
};

export const TargetTextInput = ({ update }: Props) => {
  const [text, setText] = useState('');
  const change = (typed: string) => {
    setText(typed);
    update({ text: typed.trim() });
  };
  const title = 'Type in a target';
  return (
    <>
      <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
      <Field autoFocus isText label={title} maxLength={40} onChangeText={change} value={text} width={400} />
    </>
  );
};

const { gray18, white, whiteInactive } = colorTable.colors;

const styles = StyleSheet.create({
  title: { marginBottom: 24, color: gray18, fontSize: 24, textAlign: 'center' },
  fields: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  divider: { color: white, fontSize: 28, fontWeight: 'bold', lineHeight: 64 },
  input: {
    height: 64,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: whiteInactive,
    borderRadius: 8,
    color: white,
    fontSize: 28,
    fontWeight: 'bold',
    textAlign: 'center',
  },
  textInput: { fontSize: 18 },
  label: { marginTop: 8, color: gray18, fontSize: 13, textAlign: 'center' },
});

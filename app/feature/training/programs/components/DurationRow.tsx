import { PlanDurationType } from '@/common/programs/types';
import { strings } from '@/core/strings/strings';
import { formatLength } from '@/feature/training/programs/phaseRendering';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';

type Props = {
  duration: number;
  durationType: PlanDurationType;
  onChange: (duration: number, durationType: PlanDurationType) => void;
};

const { Month, SpecificDate, Week } = PlanDurationType;
const texts = strings.trainingPlanStrings;

const toChoice = (duration: number, type: PlanDurationType) => {
  if (type === SpecificDate) return { value: SpecificDate as string, label: texts.specificDate };
  return { value: `${duration} ${type}`, label: formatLength(duration, type) };
};
const upTo = (count: number, type: PlanDurationType) =>
  Array.from({ length: count }, (_, index) => toChoice(index + 1, type));

/** Selects the duration of a phase: weeks, months, or until a selected day. */
export const DurationRow = ({ duration, durationType, onChange }: Props) => {
  const current = toChoice(duration, durationType);
  const usual = [toChoice(1, SpecificDate), ...upTo(16, Week), ...upTo(12, Month)];
  const choices = usual.some(({ value }) => value === current.value) ? usual : [current, ...usual];
  return (
    <PickerListWithHooks
      data={choices}
      defaultValue={current.value}
      onSave={(value) => {
        const [count, type] = value.split(' ');
        if (type) onChange(Number(count), type as PlanDurationType);
        else onChange(1, SpecificDate);
      }}
      touchable={false}
    >
      <ListItemLink title={texts.durationTitle} value={current.label} />
    </PickerListWithHooks>
  );
};

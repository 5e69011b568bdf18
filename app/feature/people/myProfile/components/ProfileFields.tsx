import type { ComponentProps, ComponentType, ReactNode } from 'react';
import { getProvinces } from '@/common/profile/countries';
import { getPickerListByType, type PickedField } from '@/common/profile/pickerLists';
import { shortText } from '@/common/units/units';
import { strings } from '@/core/strings/strings';
import { formatBirthDate, pickBirthDate } from '@/feature/people/myProfile/birthDate';
import type { ProfileField } from '@/feature/people/myProfile/form';
import type { ProfileFormHandle } from '@/feature/people/myProfile/useProfileForm';
import type { PhoneExtensionRow } from '@/feature/people/profile/components/consultation/PhoneExtensionRow';
import type { EditPickerRow } from '@/ui/form/EditPickerRow';
import type { EditRow } from '@/ui/form/EditRow';
import type { EditSwitchRow } from '@/ui/form/EditSwitchRow';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';

const texts = strings.profile.details;
/** The titles by field name. */
const titles = {
  ...texts,
  emergencyContactName: texts.emergencyName,
  trainerBiography: texts.biography,
  trainingPlanVisibleDay: texts.calendarVisibility,
};

/** The row components of the form. Each look has its own set. */
export type ProfileRows = {
  TextRow: ComponentType<ComponentProps<typeof EditRow>>;
  PhoneRow: ComponentType<ComponentProps<typeof PhoneExtensionRow>>;
  PickerRow: ComponentType<ComponentProps<typeof EditPickerRow>>;
  SwitchRow: ComponentType<ComponentProps<typeof EditSwitchRow>>;
  Section: ComponentType<{ title: string; children: ReactNode }>;
};

type PhoneField = 'workPhone' | 'emergencyPhone';
type TextField = Exclude<ProfileField, PickedField | 'birthDate' | `${PhoneField}Extension`> | 'province';

/** All fields of the profile form, for both looks. */
export const ProfileFields = ({ form, rows }: { form: ProfileFormHandle; rows: ProfileRows }) => {
  const { TextRow, PhoneRow, PickerRow, SwitchRow, Section } = rows;
  const { values, change, isEditable, isValid, isTrainer, isOwn } = form;

  const text = (field: TextField, more: Partial<ComponentProps<typeof EditRow>> = {}) => (
    <TextRow
      autoCapitalize="words"
      editable={isEditable(field)}
      onChangeText={(typed) => change({ [field]: typed })}
      title={titles[field]}
      valid={isValid(field)}
      value={values[field]}
      {...more}
    />
  );
  const phone = (field: PhoneField) => {
    const extension = `${field}Extension` as const;
    return (
      <PhoneRow
        extension={values[extension]}
        isExtValid={isValid(extension)}
        isPhoneValid={isValid(field)}
        keyboardType="phone-pad"
        onChangeExtension={(typed) => change({ [extension]: typed })}
        onChangePhone={(typed) => change({ [field]: typed })}
        phone={values[field]}
        title={titles[field]}
      />
    );
  };
  const choose = (field: PickedField, value: string | number) => {
    // A new country clears the selected province, which belongs to the old country.
    const isAbroad = field === 'country' && value !== values.country;
    change({ ...(isAbroad && { province: '' }), [field]: value });
  };
  const choice = (field: PickedField, onSave = (value: string | number) => choose(field, value)) => {
    const choices = getPickerListByType(field, { country: values.country });
    const value = values[field];
    const chosen = choices.find((one) => one.value === value);
    return (
      <PickerListWithHooks data={choices} defaultValue={chosen?.value ?? null} onSave={onSave} touchable={false}>
        <PickerRow title={titles[field]} value={chosen?.label || String(value || texts.choose)} />
      </PickerListWithHooks>
    );
  };

  return (
    <>
      <Section title={texts.name}>
        {text('firstName', { required: true })}
        {text('lastName', { required: true })}
      </Section>
      <Section title={texts.contact}>
        {text('email', { required: true, autoCapitalize: 'none', keyboardType: 'email-address' })}
        {text('phone', { keyboardType: 'phone-pad' })}
        {text('homePhone', { keyboardType: 'phone-pad' })}
        {phone('workPhone')}
      </Section>
      <Section title={texts.emergency}>
        {text('emergencyContactName')}
        {phone('emergencyPhone')}
      </Section>
      <Section title={texts.about}>
        <PickerRow
          onPress={() => pickBirthDate(values.birthDate, (birthDate) => change({ birthDate }))}
          title={texts.birthDate}
          value={formatBirthDate(values.birthDate) || texts.choose}
        />
        {text('height', {
          keyboardType: 'decimal-pad',
          onChangeText: (typed) => change({ height: typed.replace(',', '.') }),
          unit: shortText(form.unitBodystats),
        })}
        {choice('sex')}
        {choice('activeLevel')}
        {isTrainer && isOwn && text('trainerBiography', { autoCapitalize: 'sentences', multiline: true })}
      </Section>
      <Section title={texts.address}>
        {choice('country')}
        {getProvinces(values.country).length ? choice('province') : text('province')}
        {text('city', { required: form.isCityNeeded })}
        {isOwn && <SwitchRow label={texts.deviceTimezone} onChange={form.followDevice} value={form.followsDevice} />}
        {choice('timezone', (zone) => form.chooseTimezone(Number(zone)))}
      </Section>
      {isTrainer && !isOwn && (
        <Section title={texts.training}>
          {choice('unitWeight')}
          {choice('unitDistance')}
          {choice('unitBodystats')}
          {choice('trainingPlanVisibleDay')}
          {form.hasMovementScreen && choice('fmsType')}
        </Section>
      )}
    </>
  );
};

/*
 * Builds the text fields from a table and adds a picker for the campaigns of the club. The values
 * and the validity come from the details form, and an edit goes back through `change` as an object
 * with just the edited field. The choices of the picker come from the store instead, and without
 * campaigns the picker is left out.
 */
import { Fragment } from 'react';
import type { KeyboardTypeOptions } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import {
  fieldsTitles,
  formatDisplaySourceOfAcquaintance,
  mapCampaignsValues,
} from '@/feature/signIn/prospectSignUp/details';
import { prospectSignUpSelectors } from '@/feature/signIn/prospectSignUp/selectors';
import type { DetailsForm } from '@/feature/signIn/prospectSignUp/useDetailsForm';
import { EditPickerRow } from '@/ui/form/EditPickerRow';
import { EditRow } from '@/ui/form/EditRow';
import { ListDivider } from '@/ui/list/ListDivider';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';

/**
 * The order here is the order on the screen. The field names are limited to those that have a
 * title and a text value, and the number pad suits a phone number that must consist of ten plain
 * digits.
 */
const textRows: ['firstName' | 'lastName' | 'email' | 'phoneNumber', KeyboardTypeOptions][] = [
  ['firstName', 'default'],
  ['lastName', 'default'],
  ['email', 'email-address'],
  ['phoneNumber', 'number-pad'],
];

/** The fields of the form for the guest's details. */
export function DetailsRows({ details: { profileInfoForm, invalid, change } }: { details: DetailsForm }) {
  // The name of a campaign serves as both label and value, so the form stores the name and not the
  // ID.
  const choices = mapCampaignsValues(useAppSelector(prospectSignUpSelectors.getCampaigns));
  const { sourceOfAcquaintance } = profileInfoForm;
  // An unselected source is an empty string in the form, which `||` turns into null for the
  // picker. The row gets the string itself and shows "Please select" for a value without a
  // matching choice.
  return (
    <>
      {textRows.map(([field, keyboardType]) => (
        <Fragment key={field}>
          <EditRow
            keyboardType={keyboardType}
            onChangeText={(text) => change({ [field]: text })}
            title={fieldsTitles[field]}
            valid={!invalid[field]}
            value={profileInfoForm[field]}
          />
          <ListDivider offset={16} />
        </Fragment>
      ))}
      {choices.length > 0 && (
        <PickerListWithHooks
          data={choices}
          defaultValue={sourceOfAcquaintance || null}
          onSave={(value) => change({ sourceOfAcquaintance: value })}
          touchable={false}
        >
          <EditPickerRow
            formateText={(value) => formatDisplaySourceOfAcquaintance(choices, value)}
            title={fieldsTitles.sourceOfAcquaintance}
            value={sourceOfAcquaintance}
          />
        </PickerListWithHooks>
      )}
    </>
  );
}

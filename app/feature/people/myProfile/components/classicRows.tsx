import { Children, Fragment } from 'react';
import type { ProfileRows } from '@/feature/people/myProfile/components/ProfileFields';
import { PhoneExtensionRow } from '@/feature/people/profile/components/consultation/PhoneExtensionRow';
import { EditPickerRow } from '@/ui/form/EditPickerRow';
import { EditRow } from '@/ui/form/EditRow';
import { EditSwitchRow } from '@/ui/form/EditSwitchRow';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';

const Section: ProfileRows['Section'] = ({ title, children }) => (
  <>
    <ListSection title={title} />
    {Children.map(
      children,
      (row) =>
        row && (
          <Fragment>
            {row}
            <ListDivider offset={16} />
          </Fragment>
        ),
    )}
  </>
);

/** The rows of the classic profile form. */
export const classicRows: ProfileRows = {
  TextRow: EditRow,
  PhoneRow: PhoneExtensionRow,
  PickerRow: EditPickerRow,
  SwitchRow: EditSwitchRow,
  Section,
};

import { closeScreen } from '@/common/navigation/actions';
import { findFormScreens, findUnsaved } from '@/common/navigation/unsaved';
import { updateWorkflowState } from '@/common/workflow/actions';
import { keepEntries } from '@/common/workflow/saving';

/**
 * Keeps a record with unsaved changes when another record is about to replace it in the store, for example after a press on a
 * notification. Closes its form. `useStoredRecord` restores the record when the form is opened again.
 */
export const setAside = (feature: string, record: unknown) =>
  findUnsaved(feature).flatMap((form) => {
    keepEntries(form);
    const screens = findFormScreens(form).flatMap((key) => key ?? []);
    return [updateWorkflowState({ sent: record }, form), ...screens.map((key) => closeScreen(key))];
  });

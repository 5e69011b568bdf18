import { findUnsaved } from '@/common/navigation/unsaved';
import { updateWorkflowState } from '@/common/workflow/actions';
import { keepRefused } from '@/common/workflow/saving';

/**
 * For a record in the store whose place the next one is about to take: nobody was asked whether it may be lost. `useStoredRecord`
 * brings it back when its form is opened again.
 */
export const setAside = (feature: string, record: unknown) =>
  findUnsaved(feature).map((form) => {
    keepRefused(form);
    return updateWorkflowState({ sent: record }, form);
  });

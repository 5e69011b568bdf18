import { closeScreen } from '@/common/navigation/actions';
import { findFormScreens, findUnsaved } from '@/common/navigation/unsaved';
import { updateWorkflowState } from '@/common/workflow/actions';
import { keepRefused } from '@/common/workflow/saving';

/**
 * For a record in the store whose place the next one is about to take: nobody was asked whether it may be lost. Its form closes,
 * and `useStoredRecord` brings it back when that is opened again.
 */
export const setAside = (feature: string, record: unknown) =>
  findUnsaved(feature).flatMap((form) => {
    keepRefused(form);
    const screens = findFormScreens(form).flatMap((key) => key ?? []);
    return [updateWorkflowState({ sent: record }, form), ...screens.map((key) => closeScreen(key))];
  });

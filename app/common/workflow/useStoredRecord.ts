import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { isKept, releaseEntries, useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';

const nothing = {};

/**
 * For a form that edits a record directly in the store, where another record replaces it as soon as the user opens that
 * one. While the record is being saved, a copy is kept with the form's entries. If the save fails after the user has
 * left the form, `bringBack` puts the copy back into the store when the form is opened again.
 */
export const useStoredRecord = <Stored>(
  feature: string,
  id: string,
  record: Stored,
  bringBack: (sent: Stored) => void,
) => {
  const [{ sent }, hold, entries] = useWorkflow<{ sent?: Stored }>(feature, id, nothing);
  const [isSaving, press] = useSaving(entries);
  // The params change when the same item is opened again while its form is open. That also replaces the record in the
  // store, so the copy must be put back then.
  const opening = useContext(NavigationRouteContext)?.params;
  const resume = useEffectEvent(() => {
    releaseEntries(entries);
    if (sent !== undefined) bringBack(sent);
  });
  const follow = useEffectEvent(() => {
    if (isSaving && sent === undefined) hold({ sent: record });
    // Delete the copy after a failed save if the form is still open, because the user continues to edit the record in the store.
    // Keep the copy if the form is closing, for the next time it is opened.
    if (!isSaving && sent !== undefined && !isKept(entries)) hold({ sent: undefined });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: must run each time the form is opened
  useEffect(() => resume(), [entries, opening]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: must run when saving begins and ends
  useEffect(() => follow(), [entries, opening, isSaving]);
  return { entries, isSaving, press };
};

import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { isKept, takeRefused, useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';

const nothing = {};

/**
 * For a form whose record lies in the store, where the next one takes its place. While the record is on its way to the server it is
 * kept with the form, too: should it be refused after its user has left, `bringBack` puts it into the store at the next opening.
 */
export const useStoredRecord = <Stored>(
  feature: string,
  id: string,
  record: Stored,
  bringBack: (sent: Stored) => void,
) => {
  const [{ sent }, hold, entries] = useWorkflow<{ sent?: Stored }>(feature, id, nothing);
  const [isSaving, press] = useSaving(entries);
  // Also for the same item once more, while it is open: the record in the store has begun anew.
  const opening = useContext(NavigationRouteContext)?.params;
  const resume = useEffectEvent(() => {
    takeRefused(entries);
    if (sent !== undefined) bringBack(sent);
  });
  const follow = useEffectEvent(() => {
    if (isSaving && sent === undefined) hold({ sent: record });
    // From now on it is changed in the store alone, unless this is on its way out and waits for the next opening.
    if (!isSaving && sent !== undefined && !isKept(entries)) hold({ sent: undefined });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: at each opening
  useEffect(() => resume(), [entries, opening]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: when it begins and ends
  useEffect(() => follow(), [entries, opening, isSaving]);
  return { entries, isSaving, press };
};

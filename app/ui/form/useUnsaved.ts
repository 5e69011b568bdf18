import { useContext, useEffect, useEffectEvent, useState } from 'react';
import { addForm, leaveForm, ScreenContext, type UnsavedForm } from '@/common/navigation/unsaved';
import { isBeingSaved } from '@/common/workflow/saving';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { useIsOverScreens } from '@/ui/screen/windows';

type Options = Partial<Pick<UnsavedForm, 'ask' | 'onLeave' | 'isOverScreens' | 'entries'>>;
const doNothing = () => undefined;

/**
 * Asks the user before unsaved entries are lost, for example because a notification opens another screen. Returns a function for
 * the form's own "Cancel" button, which asks the same question:
 *
 *     const leave = useUnsaved(() => text !== saved);
 *
 *     <NavbarText onPress={() => leave(close)} text={cancel} />
 *
 * While there are unsaved entries, a late response from the server doesn't close the screen. If the entries are already being saved,
 * the user isn't asked: for this, pass the key that `useSaving` got as `entries`. Forms with `useEditor` don't need this hook.
 */
export const useUnsaved = (
  isEntered: UnsavedForm['isUnsaved'],
  { ask = showDiscardAlert, onLeave = doNothing, entries, ...place }: Options = {},
) => {
  const isUnsaved = () => isEntered() && !(entries && isBeingSaved(entries));
  const [id] = useState(() => ({}));
  const screen = useContext(ScreenContext);
  const isInWindow = useIsOverScreens();
  const { isOverScreens = isInWindow } = place;
  const isUnsavedNow = useEffectEvent(isUnsaved);
  const askNow = useEffectEvent(ask);
  const leaveNow = useEffectEvent(onLeave);
  useEffect(
    () =>
      addForm({
        id,
        entries,
        screen,
        isOverScreens,
        isUnsaved: () => isUnsavedNow(),
        ask: (goOn) => askNow(goOn),
        onLeave: () => leaveNow(),
      }),
    [id, entries, screen, isOverScreens],
  );
  return (goOn: () => void) => leaveForm(id, goOn);
};

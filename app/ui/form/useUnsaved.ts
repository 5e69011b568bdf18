import { useContext, useEffect, useEffectEvent, useState } from 'react';
import { addForm, leaveForm, ScreenContext, type UnsavedForm } from '@/common/navigation/unsaved';
import { isBeingSaved } from '@/common/workflow/saving';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { useIsOverScreens } from '@/ui/screen/windows';

type Options = Partial<Pick<UnsavedForm, 'ask' | 'onLeave' | 'isOverScreens' | 'entries'>>;
const doNothing = () => undefined;

/**
 * Keeps what is being entered from being lost with its screen: whatever leads the user elsewhere and would close that asks
 * first, and a late answer lets it stay. Gives the form's own way out, which asks the same question:
 *
 *     const leave = useUnsaved(() => text !== saved);
 *     <NavbarText onPress={() => leave(close)} text={cancel} />
 *
 * What is being saved can't be lost any more: with the key of its entries, the one of `useSaving`, nobody is asked then. Forms over
 * `useEditor` have it already.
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

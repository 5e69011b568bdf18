import { useContext, useEffect, useEffectEvent, useState } from 'react';
import { addForm, leaveForm, ScreenContext, type UnsavedForm } from '@/common/navigation/unsaved';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { useIsOverScreens } from '@/ui/screen/windows';

type Options = Partial<Pick<UnsavedForm, 'ask' | 'onLeave' | 'isOverScreens'>>;
const doNothing = () => undefined;

/**
 * Keeps what is being entered from being lost with its screen: whatever leads the user elsewhere and would close that asks
 * first, and a late answer lets it stay. Gives the form's own way out, which asks the same question:
 *
 *     const leave = useUnsaved(() => text !== saved);
 *     <NavbarText onPress={() => leave(close)} text={cancel} />
 *
 * Forms over `useEditor` have it already.
 */
export const useUnsaved = (
  isUnsaved: UnsavedForm['isUnsaved'],
  { ask = showDiscardAlert, onLeave = doNothing, ...place }: Options = {},
) => {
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
        screen,
        isOverScreens,
        isUnsaved: () => isUnsavedNow(),
        ask: (goOn) => askNow(goOn),
        onLeave: () => leaveNow(),
      }),
    [id, screen, isOverScreens],
  );
  return (goOn: () => void) => leaveForm({ id, isUnsaved, ask }, goOn);
};

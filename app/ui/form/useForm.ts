import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';
import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';

type Options<Held> = {
  /** Returns whether to ask the user before these entries are discarded. By default any entry counts. */
  isChanged?: (held: Held) => boolean;
  /** Asks the user whether the entries may be discarded. */
  ask?: (leave: () => void) => void;
  /** Closes the form after `leave`. By default its screen is closed. */
  close?: () => void;
  /** Cleans up when the entries are discarded, also if a notification or link leads elsewhere. */
  onDiscard?: () => void;
};

/**
 * A form: keeps what the user enters for one item, asks before it is discarded, and saves it once.
 *
 *     const { held, hold, isSaving, press, leave } = useForm('healthData', userID, nothing);
 *     <CloseButton onPress={leave} />
 *     <Field onChangeText={(text) => hold({ text })} value={held.text} />
 *     <PrimaryText disabled={isSaving} onPress={() => press(() => dispatch(saveText(held.text)))} text={save} />
 *
 * - The entries are kept until the form closes, also when the app is killed and when the server refuses them.
 * - `leave`, Android's back button, Escape and notifications that lead elsewhere ask first if `isChanged`. While the form is being
 *   saved they don't, since the entries can't be lost any more.
 * - `press` ignores a second press while the form is being saved. The epic that sends the entries closes the form with `endForm`.
 *
 * `nothing` are the entries of an untouched form: pass the same object at each render. A form that edits one record takes
 * `useEditor`, which is built on this.
 */
export const useForm = <Held extends object>(
  name: string,
  id: number | string,
  nothing: Held,
  { isChanged = (held) => held !== nothing, ask, close, onDiscard }: Options<Held> = {},
) => {
  const dispatch = useDispatch();
  const navigation = useContext(NavigationContext);
  const [held, hold, entries, readHeld] = useWorkflow(name, String(id), nothing);
  const [isSaving, press] = useSaving(entries);
  const discard = useUnsaved(() => isChanged(readHeld() ?? nothing), { entries, ask, onLeave: onDiscard });
  const isInFront = () => navigation?.isFocused() ?? true;
  const leave = () => {
    Keyboard.dismiss();
    discard(() => {
      // If a link has opened another screen while the user was asked, don't close that screen.
      if (!isInFront()) return;
      if (close) close();
      else dispatch(navigateBack());
    });
  };
  const isEntered = isChanged(held);
  useWayOut(leave, isEntered);
  return { held, hold, entries, readHeld, isChanged: isEntered, isSaving, press, leave, isInFront };
};

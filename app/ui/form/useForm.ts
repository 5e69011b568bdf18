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
  /** Replaces the default question whether to discard the entries. Must call `leave` if the user agrees. */
  ask?: (leave: () => void) => void;
  /** Closes the form after `leave`. By default its screen is closed. */
  close?: () => void;
  /** Cleans up when the entries are discarded, also if a notification or link leads elsewhere. */
  onDiscard?: () => void;
};

/**
 * Manages a form. Keeps what the user enters for one item, asks before these entries are discarded, and saves them only once.
 *
 *     const { held, hold, isSaving, press, leave } = useForm('healthData', userID, nothing);
 *     <CloseButton onPress={leave} />
 *     <Field onChangeText={(text) => hold({ text })} value={held.text} />
 *     <PrimaryText disabled={isSaving} onPress={() => press(() => dispatch(saveText(held.text)))} text={save} />
 *
 * - The entries are kept until the form closes, even if the app is killed or the server rejects them.
 * - If `isChanged` returns true, the user is asked before the form is left: by `leave`, the back button, Escape, or a notification
 *   that opens another screen. While the form is being saved there is no question, because the entries can't be lost any more.
 * - `press` ignores a second press while the form is being saved. The epic that sends the entries closes the form with `endForm`.
 *
 * `nothing` are the entries of a form that the user hasn't changed yet. Pass the same object at each render. For a form that edits
 * one record, use `useEditor`, which is based on this hook.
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
      // While the user was asked, a link may have opened another screen. Don't close that screen.
      if (!isInFront()) return;
      if (close) close();
      else dispatch(navigateBack());
    });
  };
  const isEntered = isChanged(held);
  useWayOut(leave, isEntered);
  return { held, hold, entries, readHeld, isChanged: isEntered, isSaving, press, leave, isInFront };
};

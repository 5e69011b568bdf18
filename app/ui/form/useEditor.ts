import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import * as User from '@/common/user/selectors';
import { updateWorkflowState } from '@/common/workflow/actions';
import { changesOf, mergeEdit, mergeSeen } from '@/core/server/mergeEdit';
import type { Keys } from '@/core/server/types';
import { useAppSelector } from '@/core/store/select';
import { useForm } from '@/ui/form/useForm';

/**
 * The changes that a user saves. `values` are all fields of the form, `seen` the same fields without the user's changes, and
 * `changes` only the changed fields.
 */
export type FormEdit<Values extends object> = { values: Values; seen: Values; changes: Partial<Values> };

type Options<Values extends object, View extends object> = {
  /** The name of the form. */
  name: string;
  /** The id of the record. A new record has none. */
  id?: number | string;
  /**
   * The latest record that the app has loaded, with the fields of the form. For a new record, pass the initial values of the
   * form. Until the record is loaded, pass empty values, show the fields inside `Loadable`, and disable "Save".
   */
  record: Values;
  /** For each field that contains a list: the name of the property that identifies an entry of this list. */
  keys?: Keys;
  /**
   * Sends the changes to the server, or tells the user why they can't be saved. The epic that receives the server's response
   * must close the form with `endForm`.
   */
  onSave: (edit: FormEdit<Values>) => void;
  /** Leaves the form. Called only if there are no changes or the user discards them. The default closes the screen. */
  onLeave?: () => void;
  /** Replaces the default question whether to discard the changes. Must call `leave` if the user agrees. */
  ask?: (leave: () => void) => void;
  /** Other state to restore after the app is killed, such as the open tab. It isn't saved with the record. */
  view?: View;
};

type Held<Values, View> = { seen?: Values; edited?: Values; view?: Partial<View> };
const nothing = {};

/**
 * Manages a form that creates or changes one record.
 *
 *     const { values, change, isChanged, isSaving, save, leave } = useEditor({
 *       name: 'nickname',
 *       id: user.id,
 *       record: { nickname: user.nickname ?? '' },
 *       onSave: ({ values, seen }) => dispatch(saveNickname(user.id, values, seen)),
 *     });
 *     <NavbarText onPress={leave} text={cancel} />
 *     <PrimaryText disabled={!isChanged} onPress={save} text={strings.navbar.save} />
 *     <EditRow onChangeText={(nickname) => change({ nickname })} value={values.nickname} />
 *
 * - The entries are kept until the form closes, even if the app is killed or the server rejects them.
 * - `leave`, the back button and Escape ask before they discard changes. So does a notification that opens another screen.
 * - The user isn't asked while the form is being saved. If saving fails, the user sees a message on any screen, and the form still
 *   has the entries when it opens again.
 * - `save` does nothing while the form is being saved or is closing.
 * - `record` may change while the form is open. The form merges the user's changes into the new record.
 *
 * The app's record may be older than the server's. So `onSave` sends only `changes` if the server accepts single fields.
 * Otherwise it passes `seen` and `values` to the request service as an `edit`, which merges them into the server's current
 * record.
 */
export const useEditor = <Values extends object, View extends object = object>({
  name,
  id,
  record,
  keys,
  onSave,
  onLeave,
  ask,
  view,
}: Options<Values, View>) => {
  // A new record has no id, so its entries are stored under the selected client's id. Otherwise the form would show them again
  // after the user has selected another client.
  const userID = useAppSelector(User.getClientContext);
  const mergeWithRecord = ({ seen, edited }: Held<Values, View>) =>
    seen && edited ? mergeEdit(seen, edited, record, keys) : record;
  const findChanges = (entered: Held<Values, View>) => changesOf(record, mergeWithRecord(entered));
  const form = useForm<Held<Values, View>>(name, id ?? `new_${userID}`, nothing, {
    isChanged: (entered) => Object.keys(findChanges(entered)).length > 0,
    ask,
    close: onLeave,
    onDiscard: onLeave,
  });
  const { held, hold, entries, readHeld, isChanged, isSaving, press, leave, isInFront } = form;
  const seeUnder = (shown: Values, { seen }: Held<Values, View>) =>
    seen ? mergeSeen(seen, shown, record, keys) : record;
  const values = mergeWithRecord(held);
  const changes = findChanges(held);

  const readSeen = () => seeUnder(values, held);
  const edit = (last: Held<Values, View>, fields: Partial<Values>, seen?: Partial<Values>) => {
    const shown = mergeWithRecord(last);
    return { ...last, seen: { ...seeUnder(shown, last), ...seen }, edited: { ...shown, ...fields } };
  };
  /**
   * Changes some fields of the form. If the user has edited them in a separate window, pass as `seen` the values that the
   * fields had when this window opened.
   */
  const change = (fields: Partial<Values>, seen?: Partial<Values>) => hold((last) => edit(last, fields, seen));
  /**
   * Returns an action that changes fields of the form. It is needed when the user selects a photo: Android may end the app
   * meanwhile, and then the app dispatches the action after its restart.
   */
  const toChange = (fields: Partial<Values>) => updateWorkflowState(edit(held, fields), entries);
  const show = (next: Partial<View>) => hold((last) => ({ view: { ...last.view, ...next } }));

  const send = () => press(() => onSave({ values, seen: readSeen(), changes }));
  /**
   * True if `save` waits for the next render, because `values` doesn't contain the user's last change yet. This happens on
   * slow devices if the user presses "Save" directly after a change.
   */
  const [isWaiting, setWaiting] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: sends the values of the latest render, once
  useEffect(() => {
    if (!isWaiting) return;
    setWaiting(false);
    send();
  }, [isWaiting]);
  const save = () => {
    Keyboard.dismiss();
    if (!isInFront()) return;
    if (held === (readHeld() ?? nothing)) send();
    else setWaiting(true);
  };

  return {
    entries,
    values,
    readSeen,
    change,
    toChange,
    isChanged,
    changes,
    isSaving,
    save,
    leave,
    view: { ...view, ...held.view } as View,
    show,
  };
};

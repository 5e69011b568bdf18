import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import * as User from '@/common/user/selectors';
import { updateWorkflowState } from '@/common/workflow/actions';
import { useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { changesOf, layOver, seenUnder } from '@/core/server/layOver';
import type { Keys } from '@/core/server/types';
import { useAppSelector } from '@/core/store/select';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';

/** What a user saves: the form's values, those that it would show without their changes, and the changed ones alone. */
export type Edit<Values extends object> = { values: Values; seen: Values; changes: Partial<Values> };

type Options<Values extends object, View extends object> = {
  /** Which form this is. */
  name: string;
  /** The record's. A new one has none as yet. */
  id?: number | string;
  /** The record as the app knows it by now, in the shape that the form needs. A new one's is what the form begins with. */
  record: Values;
  /** By which field the entries of its lists are told apart. */
  keys?: Keys;
  /** Sends the edit, or says why it can't be sent. Whoever gets the server's answer ends the form with `endForm`. */
  onSave: (edit: Edit<Values>) => void;
  /** Leaves the form, once that is settled. Without it the screen is closed. */
  onLeave?: () => void;
  /** Asks whether what was entered may be lost. */
  ask?: (leave: () => void) => void;
  /** What else is to be there after a kill and isn't saved, such as the open tab. */
  view?: View;
};

type Held<Values, View> = { seen?: Values; edited?: Values; view?: Partial<View> };
const nothing = {};

/**
 * A form in which one record is made or changed.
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
 * - What was entered is kept until the form is gone, also when the app is killed and when the server refuses it.
 * - `leave`, the back button and Escape ask first if anything has changed, and so does a notification that leads elsewhere. What is
 *   being saved can't be discarded any more, so then nobody is asked: should it fail, that is told on any screen, and the form
 *   opens again with all that was in it.
 * - `save` does nothing while the form is being saved, or closes.
 * - `record` may change meanwhile: the form shows the user's changes over it.
 *
 * The record may be older than the server's. So whoever saves sends only `changes`, where the server takes single fields,
 * or else hands `seen` and `values` to the request service as an `edit`, which lays it over what is there by then.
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
  const dispatch = useDispatch();
  const navigation = useContext(NavigationContext);
  // What was begun for one client isn't there for the next.
  const userID = useAppSelector(User.getClientContext);
  const [held, hold, entries, readHeld] = useWorkflow<Held<Values, View>>(name, String(id ?? `new_${userID}`), nothing);
  const [isSaving, press] = useSaving(entries);

  const layOverRecord = ({ seen, edited }: Held<Values, View>) =>
    seen && edited ? layOver(seen, edited, record, keys) : record;
  const seeUnder = (shown: Values, { seen }: Held<Values, View>) =>
    seen ? seenUnder(seen, shown, record, keys) : record;
  const values = layOverRecord(held);
  const changes = changesOf(record, values);
  const isChanged = Object.keys(changes).length > 0;

  const readSeen = () => seeUnder(values, held);
  const edit = (last: Held<Values, View>, fields: Partial<Values>, seen?: Partial<Values>) => {
    const shown = layOverRecord(last);
    return { ...last, seen: { ...seeUnder(shown, last), ...seen }, edited: { ...shown, ...fields } };
  };
  /** What was written in a window first comes with what its user had `seen` when they began to. */
  const change = (fields: Partial<Values>, seen?: Partial<Values>) => hold((last) => edit(last, fields, seen));
  /** The same as an action, for what Android may end the app over. */
  const toChange = (fields: Partial<Values>) => updateWorkflowState(edit(held, fields), entries);
  const show = (next: Partial<View>) => hold((last) => ({ view: { ...last.view, ...next } }));

  const isInFront = () => navigation?.isFocused() ?? true;
  const send = () => press(() => onSave({ values, seen: readSeen(), changes }));
  /** Slow scripts hear of a choice and of "Save" at once: what was chosen is drawn first, so that all of the form knows of it. */
  const [isWaiting, setWaiting] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: sends what has just been drawn, once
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
  const goBack = () => dispatch(navigateBack());
  const leaveForm = useUnsaved(() => isChanged && readHeld() !== undefined, { entries, ask, onLeave });
  const leave = () => {
    Keyboard.dismiss();
    // A link may have led elsewhere while the question stood.
    leaveForm(() => {
      if (isInFront()) (onLeave ?? goBack)();
    });
  };

  useWayOut(leave, isChanged);

  return {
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

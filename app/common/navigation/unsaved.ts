import { createContext } from 'react';
import { Observable } from 'rxjs';
import { isMainTabName, selectors } from '@/common/navigation/navigationService';
import { afterField } from '@/platform/keyboard/leaveField';

/** The key of the screen around a component. `undefined` for a component outside of all screens. */
export const ScreenContext = createContext<string | undefined>(undefined);

export type UnsavedForm = {
  /** Identifies the form. */
  id: object;
  /** The key under which the form's entries are stored. Missing if they aren't stored. */
  entries?: string;
  /** The key of the form's screen. */
  screen?: string;
  /** True for a form in a dialog, for example: it would cover every screen that opens. */
  isOverScreens: boolean;
  isUnsaved: () => boolean;
  /** Asks the user whether the entries may be discarded. Calls `goOn` if so. */
  ask: (goOn: () => void) => void;
  /** Called when the user leaves the form, in addition to closing it. */
  onLeave: () => void;
};

const forms = new Set<UnsavedForm>();

/** Registers a form. Returns a function that removes it. */
export const addForm = (form: UnsavedForm) => {
  const state = selectors.getSnapshot();
  // If the form isn't inside a screen, such as in a dialog, treat it as part of the screen in front.
  const known = { ...form, screen: form.screen ?? state?.routes[state.index].key };
  forms.add(known);
  return () => void forms.delete(known);
};

/**
 * The ids of the forms whose entries the user has agreed to discard. While `run` is running, these forms don't ask
 * again, so that their screens can be closed.
 */
let agreed: readonly object[] = [];
const doAgreed = (ids: object[], run: () => void) => {
  const before = agreed;
  agreed = [...before, ...ids];
  try {
    run();
  } finally {
    agreed = before;
  }
};

const wouldLose = ({ id, isUnsaved }: UnsavedForm) => !agreed.includes(id) && isUnsaved();

const routeOf = ({ screen }: UnsavedForm) => selectors.getSnapshot()?.routes.find(({ key }) => key === screen);
/** True if the form's screen has been closed. It stays mounted until its transition ends. */
const isClosing = (form: UnsavedForm) => form.screen !== undefined && !routeOf(form);

/** True if the screen with this key has a form with unsaved changes. */
export const isBeingFilled = (key: string) => [...forms].some((form) => form.screen === key && wouldLose(form));

/**
 * Returns the keys of all screens with a form whose entries are stored under this key. Includes a screen that is
 * closing.
 */
export const findFormScreens = (entries: string) =>
  [...forms].filter((form) => form.entries === entries).map(({ screen }) => screen);

/**
 * Finds the feature's open forms that have unsaved changes, and returns the keys under which their entries are stored.
 */
export const findUnsaved = (feature: string) =>
  [...forms].flatMap((form) =>
    form.entries?.startsWith(`${feature}_`) && !isClosing(form) && wouldLose(form) ? form.entries : [],
  );

/**
 * Leaves a form, after asking about unsaved changes. If the user has just pressed "Save", waits until the form has handled that,
 * because the form may close by itself.
 */
export const leaveForm = (id: object, goOn: () => void) =>
  afterField(() => {
    const form = [...forms].find((one) => one.id === id);
    if (!form || isClosing(form)) return;
    if (wouldLose(form)) form.ask(() => doAgreed([id], goOn));
    else goOn();
  });

/**
 * Asks about unsaved changes before something closes several forms, such as a link. The forms ask one after the other,
 * beginning with the latest. Emits once when all of them may be closed, or at once if none has unsaved changes. Actions that
 * follow synchronously don't ask again.
 */
export const leaveForms$ = (isClosed: (form: UnsavedForm) => boolean = () => true) =>
  new Observable<void>((subscriber) => {
    const leave = (left: UnsavedForm[]) => {
      const next = [...forms].findLast(
        (form) => isClosed(form) && !isClosing(form) && !left.includes(form) && wouldLose(form),
      );
      if (next) return next.ask(() => leave([...left, next]));
      const ids = left.map(({ id }) => id);
      doAgreed(ids, () => {
        for (const { onLeave } of left) onLeave();
        subscriber.next();
        subscriber.complete();
      });
    };
    afterField(() => leave([]));
  });

/** True for a form that isn't on the main screen. It closes when all screens in front of the main screen are closed. */
export const isOverMain = (form: UnsavedForm) => !isMainTabName(routeOf(form)?.name ?? '');

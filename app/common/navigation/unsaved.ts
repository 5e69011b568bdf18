import { createContext } from 'react';
import { Observable } from 'rxjs';
import { isMainTabName, selectors } from '@/common/navigation/navigationService';
import { afterField } from '@/platform/keyboard/leaveField';

/** The key of the screen that a component stands in. What lies over all screens stands in none. */
export const ScreenContext = createContext<string | undefined>(undefined);

export type UnsavedForm = {
  /** Tells it from others. */
  id: object;
  /** The key of its entries, where those are kept. */
  entries?: string;
  /** The key of its screen. */
  screen?: string;
  /** It lies over all screens, such as in a window, and would cover whatever opens. */
  isOverScreens: boolean;
  isUnsaved: () => boolean;
  /** The form's own question, whether what was entered may be lost. */
  ask: (goOn: () => void) => void;
  /** What the form does beside closing when it is left. */
  onLeave: () => void;
};

const forms = new Set<UnsavedForm>();

/** Takes in a form for as long as it is there, which the returned function ends. */
export const addForm = (form: UnsavedForm) => {
  const state = selectors.getSnapshot();
  // What lies over all screens belongs to the one under it.
  const known = { ...form, screen: form.screen ?? state?.routes[state.index].key };
  forms.add(known);
  return () => void forms.delete(known);
};

/** What the user agrees to lose. While that is done which they were asked for, nobody asks again, nor is it kept. */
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
/** A screen that has been closed is still there until it has slid away. */
const isClosing = (form: UnsavedForm) => form.screen !== undefined && !routeOf(form);

/** Is something being entered on the screen of that key that would be lost with it? */
export const isBeingFilled = (key: string) => [...forms].some((form) => form.screen === key && wouldLose(form));

/** The keys of the screens that hold a form, by the key of its entries. One that closes may still be among them. */
export const findFormScreens = (entries: string) =>
  [...forms].filter((form) => form.entries === entries).map(({ screen }) => screen);

/** The open forms of one feature that would lose something, by the keys of their entries. */
export const findUnsaved = (feature: string) =>
  [...forms].flatMap((form) =>
    form.entries?.startsWith(`${feature}_`) && !isClosing(form) && wouldLose(form) ? form.entries : [],
  );

/** A form's own way out. "Save" that was pressed before comes first, and may have closed the form. */
export const leaveForm = (id: object, goOn: () => void) =>
  afterField(() => {
    const form = [...forms].find((one) => one.id === id);
    if (!form || isClosing(form)) return;
    if (wouldLose(form)) form.ask(() => doAgreed([id], goOn));
    else goOn();
  });

/**
 * For whatever leads the user elsewhere and closes forms for that: each that would lose something asks, the latest first. It
 * tells once when all may be left, so at once where none has to ask. What follows at once isn't asked about again.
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

/** The main screen stays when those over it are closed. */
export const isOverMain = (form: UnsavedForm) => !isMainTabName(routeOf(form)?.name ?? '');

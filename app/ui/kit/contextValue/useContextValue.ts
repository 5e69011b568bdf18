import { type Context, useContext, useState, useSyncExternalStore } from 'react';
import { type ContextValue, createContextValue } from '@/ui/kit/contextValue/createContextValue';

type ValueContext<Value extends object> = Context<ContextValue<Value>>;

/** The value that a screen owns: made at its first drawing, and the same from then on. */
export const useCreateContextValue = <Value extends object>(initialValue: Value) =>
  useState(() => createContextValue(initialValue))[0];

/**
 * The current value. A component that says `when` is drawn again only after changes that it cares about: a row of a long
 * list, when it was edited or is edited now.
 */
export const useReadContextValue = <Value extends object>(
  context: ValueContext<Value>,
  when: (before: Value, after: Value) => boolean = () => true,
) => {
  const { getValue, subscribe } = useContext(context);
  const listen = (redraw: () => void) => subscribe((before, after) => when(before, after) && redraw());
  return useSyncExternalStore(listen, getValue);
};

/** A part of the current value. The selector picks it, and doesn't build it: each new one draws the component again. */
export const useSelectContextValue = <Value extends object, Part>(
  context: ValueContext<Value>,
  selector: (value: Value) => Part,
) => {
  const { getValue, subscribe } = useContext(context);
  return useSyncExternalStore(subscribe, () => selector(getValue()));
};

/** For those who write and don't read. */
export const useSetContextValue = <Value extends object>(context: ValueContext<Value>) => useContext(context).setValue;

import { type Context, useContext, useState, useSyncExternalStore } from 'react';
import { type ContextValue, createContextValue } from '@/ui/kit/contextValue/createContextValue';

type ValueContext<Value extends object> = Context<ContextValue<Value>>;

/** Creates the shared value of a screen at the first render, and returns the same one after that. */
export const useCreateContextValue = <Value extends object>(initialValue: Value) =>
  useState(() => createContextValue(initialValue))[0];

/**
 * Returns the current value, and renders the component again when the value changes. With `when`, it renders again only after
 * changes for which `when` returns true. For example, a row of a long list renders only when the user begins or ends editing
 * this row.
 */
export const useReadContextValue = <Value extends object>(
  context: ValueContext<Value>,
  when: (before: Value, after: Value) => boolean = () => true,
) => {
  const { getValue, subscribe } = useContext(context);
  const listen = (redraw: () => void) => subscribe((before, after) => when(before, after) && redraw());
  return useSyncExternalStore(listen, getValue);
};

/**
 * Returns a part of the current value. The selector must not create a new object: React would treat it as a change and render
 * the component again.
 */
export const useSelectContextValue = <Value extends object, Part>(
  context: ValueContext<Value>,
  selector: (value: Value) => Part,
) => {
  const { getValue, subscribe } = useContext(context);
  return useSyncExternalStore(subscribe, () => selector(getValue()));
};

/** Returns the function that sets the value. The component doesn't render again when the value changes. */
export const useSetContextValue = <Value extends object>(context: ValueContext<Value>) => useContext(context).setValue;

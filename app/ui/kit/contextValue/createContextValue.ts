type Listener<Value> = (before: Value, after: Value) => void;

/**
 * A value that the components of one screen share without the app's store. A change replaces the whole object and never
 * mutates it.
 */
export type ContextValue<Value extends object> = {
  /** Returns the latest value, also in the middle of an event handler. */
  getValue: () => Value;
  /** Sets a new value, or computes it from the latest one. */
  setValue: (next: Value | ((latest: Value) => Value)) => void;
  subscribe: (listener: Listener<Value>) => () => void;
};

/**
 * Creates a value that components share through a React context. Pass it to `createContext` as the default, which all
 * components without a provider use. If a screen needs a value of its own, it creates one with `useCreateContextValue` and
 * passes it to a provider.
 */
export const createContextValue = <Value extends object>(initialValue: Value): ContextValue<Value> => {
  let value = initialValue;
  const listeners = new Set<Listener<Value>>();
  return {
    getValue: () => value,
    setValue: (next) => {
      const before = value;
      value = typeof next === 'function' ? next(before) : next;
      for (const listener of [...listeners]) listener(before, value);
    },
    subscribe: (listener) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
};

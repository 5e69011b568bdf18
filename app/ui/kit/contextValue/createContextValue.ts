type Listener<Value> = (before: Value, after: Value) => void;

/** A value that the components of one screen share outside the store of the app. It is replaced, never changed. */
export type ContextValue<Value extends object> = {
  /** The latest value, also in the middle of a handler. */
  getValue: () => Value;
  /** Takes the whole new value, or what makes it of the latest one. */
  setValue: (next: Value | ((latest: Value) => Value)) => void;
  subscribe: (listener: Listener<Value>) => () => void;
};

/**
 * As the default of a context it serves all components outside a provider. A screen that owns the value hands the provider
 * one of its own, from `useCreateContextValue`.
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

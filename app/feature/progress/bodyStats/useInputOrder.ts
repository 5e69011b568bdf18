import { useRef } from 'react';
import type { TextInput } from 'react-native';

/**
 * Returns a function that creates the props of a field. With them the keyboard's "next" key moves to the next field in `names`.
 */
export const useInputOrder = <Name extends string>(names: readonly Name[]) => {
  const inputs = useRef<Partial<Record<Name, TextInput | null>>>({});
  return (name: Name) => {
    const next = names[names.indexOf(name) + 1];
    return {
      ref: (input: TextInput | null) => {
        inputs.current[name] = input;
      },
      lastInputField: !next,
      onSubmitEditing: () => {
        if (next) inputs.current[next]?.focus();
      },
    };
  };
};

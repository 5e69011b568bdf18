import { type ComponentType, createContext } from 'react';
import { TextInput } from 'react-native';

/** The component that draws text fields. Sheets replace it with another one, which moves the sheet above the keyboard. */
export const PlatformField = createContext<ComponentType<any>>(TextInput);

import { type ComponentType, createContext } from 'react';
import { TextInput } from 'react-native';

/** What draws a field: the platform's own, or in a sheet one by which the sheet rises above the keyboard. */
export const PlatformField = createContext<ComponentType<any>>(TextInput);

import { setStringAsync } from 'expo-clipboard';

/** Copies a text to the clipboard. Rejects if the browser doesn't allow it. */
export const setClipboard = async (text: string) => {
  if (!(await setStringAsync(text))) throw new Error('The clipboard did not take the text');
};

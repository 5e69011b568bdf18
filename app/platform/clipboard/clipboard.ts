import { setStringAsync } from 'expo-clipboard';

/** Puts a text on the clipboard. Fails when the browser doesn't let the page write there. */
export const setClipboard = async (text: string) => {
  if (!(await setStringAsync(text))) throw new Error('The clipboard did not take the text');
};

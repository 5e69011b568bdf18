/*
 * Checks that opening a phone link removes the spaces from its number but keeps the plus sign and
 * brackets.
 */
import { Linking } from 'react-native';
import { open } from './links';

test.each(['tel', 'telprompt'])('removes the spaces from the number in a "%s" link', async (scheme) => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  await open(`${scheme}:+1 (555) 123 4567`);
  expect(openURL).toHaveBeenLastCalledWith(`${scheme}:+1(555)1234567`);
});

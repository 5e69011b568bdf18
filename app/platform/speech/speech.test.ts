/*
 * Checks that `speech` asks Android for a language without its country, and other phones for the
 * full code.
 */
import { getAvailableVoicesAsync, speak } from 'expo-speech';
import { system } from '@/platform/system/system';
import { speech } from './speech';

jest.mock('expo-speech', () => ({ getAvailableVoicesAsync: jest.fn(), speak: jest.fn(), stop: jest.fn() }));

test.each([
  { isAndroid: true, asked: 'en' },
  { isAndroid: false, asked: 'en-US' },
])('speaks in the right language, which this phone calls "$asked"', async ({ isAndroid, asked }) => {
  jest.replaceProperty(system, 'isAndroid', isAndroid);
  jest.mocked(getAvailableVoicesAsync).mockResolvedValue([{ language: 'en-US' }] as any);
  // The voices are compared with the full code on both systems, so `en-US` is found even where
  // `en` is spoken.
  expect(await speech.prepare('en-US')).toBe(true);
  speech.speak('Burpees');
  expect(speak).toHaveBeenLastCalledWith('Burpees', expect.objectContaining({ language: asked }));
});

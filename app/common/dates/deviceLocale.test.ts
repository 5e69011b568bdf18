import { I18nManager, Settings } from 'react-native';
import { deviceLocale } from '@/common/dates/deviceLocale';
import { system } from '@/platform/system/system';

jest.mock('react-native/Libraries/Settings/Settings', () => ({ __esModule: true, default: { get: jest.fn() } }));

test.each([
  [{ AppleLanguages: ['pt-BR', 'en'], AppleLocale: 'en_GB' }, 'pt_BR'],
  [{ AppleLanguages: [], AppleLocale: 'en-GB' }, 'en_GB'],
  [{ AppleLanguages: 'en', AppleLocale: 5 }, null],
])('on iOS, reads the locale from %j', (settings, locale) => {
  jest.mocked(Settings.get).mockImplementation((key) => settings[key as keyof typeof settings]);
  expect(deviceLocale()).toBe(locale);
});

test("on Android, reads the system's locale", () => {
  jest.replaceProperty(system, 'isAndroid', true);
  jest.spyOn(I18nManager, 'getConstants').mockReturnValue({
    isRTL: false,
    doLeftAndRightSwapInRTL: true,
    localeIdentifier: 'de-CH',
  });
  expect(deviceLocale()).toBe('de_CH');
});

import { I18nManager, Settings } from 'react-native';
import { system } from '@/platform/system/system';

/** The user's preferred locale in the phone's format, "en-GB" or "en_GB". `undefined` if the phone doesn't report it. */
export const preferredLocale = (): string | undefined => {
  if (system.isAndroid) return I18nManager.getConstants().localeIdentifier ?? undefined;
  const languages = Settings.get('AppleLanguages');
  return [...(Array.isArray(languages) ? languages : []), Settings.get('AppleLocale')].find(
    (locale) => typeof locale === 'string',
  );
};

import { I18nManager, Settings } from 'react-native';
import { system } from '@/platform/system/system';

/** The locale that the user prefers, as the phone writes it: "en-GB" or "en_GB". Nothing when it doesn't tell. */
export const preferredLocale = (): string | undefined => {
  if (system.isAndroid) return I18nManager.getConstants().localeIdentifier ?? undefined;
  const languages = Settings.get('AppleLanguages');
  return [...(Array.isArray(languages) ? languages : []), Settings.get('AppleLocale')].find(
    (locale) => typeof locale === 'string',
  );
};

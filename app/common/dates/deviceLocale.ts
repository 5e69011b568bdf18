import { preferredLocale } from '@/platform/locale/locale';

/** The device's preferred locale, "en_US", or nothing when it doesn't tell. */
export const deviceLocale = () => preferredLocale()?.replaceAll('-', '_') || null;

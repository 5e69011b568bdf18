import { preferredLocale } from '@/platform/locale/locale';

/** The device's preferred locale, such as "en_US", or `null` if the system doesn't report one. */
export const deviceLocale = () => preferredLocale()?.replaceAll('-', '_') || null;

/**
 * The browser's preferred language, as a tag such as "en-GB".
 */
export const preferredLocale = (): string | undefined => navigator.language;

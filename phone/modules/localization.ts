/* The phone's language and region, which are those of the browser. */

const [language, region = 'US'] = navigator.language.split('-');
export const localization = {
  getCalendars: () => [
    {
      calendar: 'gregory',
      timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone,
      uses24hourClock: false,
      firstWeekday: 1,
    },
  ],
  getLocales: () => [
    {
      languageTag: navigator.language,
      languageCode: language,
      regionCode: region,
      measurementSystem: 'metric',
      temperatureUnit: 'celsius',
      decimalSeparator: '.',
      digitGroupingSeparator: ',',
      textDirection: 'ltr',
    },
  ],
};

import { getTimezoneList } from '@/common/profile/timezones';

/** "+01:00", and "00:00" for none, as the list of zones writes it. */
const writeOffset = (minutes: number) => {
  const two = (number: number) => String(Math.floor(Math.abs(number))).padStart(2, '0');
  const sign = minutes < 0 ? '-' : '+';
  return `${minutes ? sign : ''}${two(minutes / 60)}:${two(minutes % 60)}`;
};

/** The device's own, without summer time, as the zones in the list are told. */
const standardOffset = () => {
  const year = new Date().getFullYear();
  return writeOffset(-Math.max(...[0, 6].map((month) => new Date(year, month, 1).getTimezoneOffset())));
};

/** The zone in the list that the device stands in: by its name, by its city's, or else by its time. */
export const findDeviceTimezone = (
  name = Intl.DateTimeFormat().resolvedOptions().timeZone ?? '',
  offset = standardOffset(),
) => {
  const zones = getTimezoneList();
  const city = name.split('/')[1];
  return (
    zones.find((zone) => zone.name === name) ??
    (city ? zones.find((zone) => zone.name.includes(city)) : undefined) ??
    zones.find((zone) => zone.offset === offset)
  );
};

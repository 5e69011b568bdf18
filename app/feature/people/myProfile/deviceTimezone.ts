import { getTimezoneList } from '@/common/profile/timezones';

/** Formats the offset like the list of time zones: "+01:00", or "00:00" without a sign. */
const writeOffset = (minutes: number) => {
  const two = (number: number) => String(Math.floor(Math.abs(number))).padStart(2, '0');
  const sign = minutes < 0 ? '-' : '+';
  return `${minutes ? sign : ''}${two(minutes / 60)}:${two(minutes % 60)}`;
};

/** The device's offset without daylight saving time, because the list of time zones contains standard offsets. */
const standardOffset = () => {
  const year = new Date().getFullYear();
  return writeOffset(-Math.max(...[0, 6].map((month) => new Date(year, month, 1).getTimezoneOffset())));
};

/**
 * Finds the device's time zone in the list: by its name, else by its city, else by its offset. If several zones have this offset,
 * it takes one of the same continent, which more likely has the same summer time.
 */
export const findDeviceTimezone = (
  name = Intl.DateTimeFormat().resolvedOptions().timeZone ?? '',
  offset = standardOffset(),
) => {
  const zones = getTimezoneList();
  const [continent, city] = name.split('/');
  const sameOffset = zones.filter((zone) => zone.offset === offset);
  return (
    zones.find((zone) => zone.name === name) ??
    (city ? zones.find((zone) => zone.name.includes(city)) : undefined) ??
    sameOffset.find((zone) => zone.name.startsWith(continent)) ??
    sameOffset[0]
  );
};

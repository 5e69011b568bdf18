import path from 'node:path';
import { type Definitions, readDefinitions } from './definitions';
import { findFiles, root, type System } from './linked';

// The check only reports certain errors. If it can no longer read a definition, no one would notice, so this tests it.
test('reads what libraries take on each system from their own sources', () => {
  const read = (system: System, name: string, sources: RegExp) => {
    const files = findFiles(path.join(root, 'node_modules', name, system), sources);
    return readDefinitions(system, { name, isExpo: true, files });
  };
  const android = read('android', 'expo-crypto', /\.kt$/);
  const ios = read('ios', 'expo-crypto', /\.swift$/);
  const takenBy = ({ functions }: Definitions, name: string) => functions.find((one) => one.name === name)?.takes;
  expect(takenBy(android, 'fromCombined')?.[0]).toBe('ByteArray');
  expect(takenBy(ios, 'fromCombined')?.[0]).toBe('BinaryInput');
  expect(ios.modules).toContain('ExpoCryptoAES');

  const notifications = read('ios', 'expo-notifications', /\.swift$/);
  expect(takenBy(notifications, 'scheduleNotificationAsync')).toHaveLength(3);
  const attachment = notifications.types.get('NotificationAttachmentRecord') as { fields: Map<string, string> };
  expect(attachment.fields.get('identifier')).toBe('String');
  expect(read('android', 'expo-clipboard', /\.kt$/).modules).toContain('ExpoClipboard');
  // This file contains a string that looks like the beginning of a comment.
  expect(read('android', 'expo-file-system', /\.kt$/).modules).toContain('ExponentFileSystem');
});

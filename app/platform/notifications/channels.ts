import { AndroidImportance, setNotificationChannelAsync } from 'expo-notifications';
import { system } from '@/platform/system/system';

/** On Android the sound belongs to the channel, and the user can quiet one without the other. */
export const channelFor = async (sound?: string) => {
  if (!system.isAndroid) return undefined;
  // The system puts pushes into the one without a sound, whose id the build names.
  const channelId = sound ? `fitness-app-${sound}` : 'fitness-app-channel-id';
  const name = sound ? 'Timers' : 'Messages and reminders';
  await setNotificationChannelAsync(channelId, { name, sound, importance: AndroidImportance.HIGH });
  return channelId;
};

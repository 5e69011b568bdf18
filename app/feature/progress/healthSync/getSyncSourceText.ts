import { capitalizeFirstLetter } from '@/core/strings/capitalizeFirstLetter';

const names: Record<string, string> = {
  inbody: 'InBody',
  healthConnect: 'Health Connect',
  // What was entered in the app itself
  quillmoor: '',
};

/** What people call the device or the service that values come from. */
export const getSyncSourceText = (source = '') => names[source] ?? capitalizeFirstLetter(source);

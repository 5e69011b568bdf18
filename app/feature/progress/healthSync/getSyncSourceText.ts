import { capitalizeFirstLetter } from '@/core/strings/capitalizeFirstLetter';

const names: Record<string, string> = {
  inbody: 'InBody',
  healthConnect: 'Health Connect',
  // Values that were entered in this app show no source.
  quillmoor: '',
};

/** Returns the name of the device or service that has measured a value. */
export const getSyncSourceText = (source = '') => names[source] ?? capitalizeFirstLetter(source);

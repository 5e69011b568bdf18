import { standIns } from './standIns';
import type { Contacts } from './types';

/** Browsers have no address book that a page can read. */
const addressBook = process.env.EXPO_PUBLIC_SANDBOX ? standIns : [];

export const contacts: Contacts = { isSupported: addressBook.length > 0, getAll: async () => addressBook };

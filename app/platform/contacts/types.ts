/** One entry of the phone's address book. */
export type PhoneContact = {
  id: string;
  givenName?: string;
  familyName?: string;
  emails: string[];
  phoneNumbers: string[];
};

export type Contacts = {
  /** True if the device has an address book. */
  isSupported: boolean;
  /** Needs the permission for contacts. */
  getAll: () => Promise<PhoneContact[]>;
};

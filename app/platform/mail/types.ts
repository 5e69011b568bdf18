type Mail = {
  to?: string[];
  subject?: string;
  body?: string;
  /** The paths of the files. */
  attachments?: string[];
};

/** Opens a mail that the user can edit and send. Rejects if the device can't write mails. */
export type ComposeMail = (mail: Mail) => Promise<void>;

type Mail = {
  to?: string[];
  subject?: string;
  body?: string;
  /** Paths of files. */
  attachments?: string[];
};

/** Opens a mail for the user to send. Rejects where no mail can be written. */
export type ComposeMail = (mail: Mail) => Promise<void>;

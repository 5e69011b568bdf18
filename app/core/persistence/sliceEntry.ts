import isEqual from 'fast-deep-equal';
import { crashLogger } from '@/core/errors/crashLogger';
import { SecretEntry } from '@/core/persistence/secretEntry';
import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';
import { withoutNulls } from '@/core/server/withoutNulls';
import { storage } from '@/platform/storage/storage';

/** The version that slices are stored under. A migration to a higher one raises it. */
const VERSION = 13;
export const PREFIX = 'persist:';

const field = (name: string, json: string) => `${JSON.stringify(name)}:${JSON.stringify(json)}`;

const note = (line: string) => (error: unknown) => {
  crashLogger.log(line);
  crashLogger.recordError(error);
};

const pick = (slice: StoredSlice, isWanted: (branch: string) => boolean): StoredSlice =>
  Object.fromEntries(Object.entries(slice).filter(([branch]) => isWanted(branch)));

/** Who was signed in when a slice was written, if anybody was, and whose data was on the screen, where that counts. */
export type Whose = { owner?: unknown; seen?: unknown };

/** A branch as it is stored, and the text that it became when it was last written. */
type Branch = { value: unknown; text?: string };

/** One slice's place in storage: a record from each branch's name to its JSON text. */
export class SliceEntry {
  /** What lies there: the slice as this version writes it (or nothing), an older form, or what can't be read. */
  private form: 'current' | 'older' | 'unreadable' = 'current';
  /** The slice as it was last stored. */
  private saved: unknown;
  /** What of it lies there: from one save to the next, and over a start, most branches stay the same. */
  private branches = new Map<string, Branch>();
  whose: Whose = {};
  /** The slice whose write failed last, and nothing after a successful write. */
  private failed?: StoredSlice;
  private writing = Promise.resolve(true);
  private readonly name: string;
  private readonly secrets?: SecretEntry;

  constructor(
    readonly key: string,
    private readonly persistence: SlicePersistence,
    private readonly getSlice: () => StoredSlice,
    private readonly getWhose: () => Whose = () => ({}),
  ) {
    this.name = PREFIX + key;
    this.secrets = persistence.secrets && new SecretEntry(this.name, persistence.secrets);
  }

  get isCurrent() {
    return this.form === 'current';
  }

  get isUnreadable() {
    return this.form === 'unreadable';
  }

  private isKept = (branch: string) => {
    const { whitelist, blacklist } = this.persistence;
    return (whitelist?.includes(branch) ?? true) && !blacklist?.includes(branch);
  };

  /** The stored slice in its present form, or nothing when there is none or it can't be read. */
  async read(legacy: Promise<StoredSlice>): Promise<StoredSlice | undefined> {
    try {
      let { stored, version } = await this.readEntry();
      if (version < 1) {
        const member = (await legacy)[this.key];
        stored = (typeof member === 'string' ? JSON.parse(member) : member) ?? stored;
      }
      if (!stored) return undefined;
      if (version < VERSION) {
        this.form = 'older';
        // Those versions kept the server's records as they came.
        stored = withoutNulls(stored);
      } else this.branches = new Map(Object.entries(stored).map(([branch, value]) => [branch, { value }]));
      for (const [to, migrate] of Object.entries(this.persistence.migrations ?? {})) {
        if (Number(to) > version) stored = await migrate(stored);
      }
      return pick({ ...stored, ...(await this.readSecrets(stored)) }, this.isKept);
    } catch (error) {
      this.form = 'unreadable';
      note(`Storage fail to restore slice: ${this.key}`)(error);
      return undefined;
    }
  }

  private async readEntry(): Promise<{ stored?: StoredSlice; version: number }> {
    const text = await storage.get(this.name);
    if (!text) return { version: 0 };
    const branches = Object.entries<string>(JSON.parse(text)).map(([branch, json]) => [branch, JSON.parse(json)]);
    const { _persist, ...stored } = Object.fromEntries(branches);
    const { version = 0, owner, seen } = _persist ?? {};
    this.whose = { owner, seen };
    return { stored, version };
  }

  private async readSecrets(stored: StoredSlice): Promise<StoredSlice> {
    if (!this.secrets) return {};
    const inPlainText = pick(stored, this.secrets.isSecret);
    if (Object.keys(inPlainText).length === 0) return this.secrets.read(stored);
    // Older versions of the app left them there. They are safe in their new place before the old one is written over.
    this.form = 'older';
    await this.secrets.write(stored).catch(note(`Storage fail to protect secrets of: ${this.key}`));
    return inPlainText;
  }

  /**
   * When the app is killed during a sign-in or a sign-out, or on the way into a client's account, not every slice is written. What
   * is left of somebody else doesn't come back, and is written over. Older versions of the app didn't note whose data was seen.
   */
  isOf({ owner, seen }: Whose) {
    const isSame = (noted: unknown, now: unknown) => noted === undefined || noted === now;
    const isTheirs = isSame(this.whose.owner, owner) && isSame(this.whose.seen, seen);
    if (!isTheirs) this.form = 'older';
    return isTheirs;
  }

  /** From now on the slice is written when it changes. One that lies there in an older form is written in any case. */
  begin(hasChanged: boolean) {
    if (!hasChanged && this.form !== 'older') this.saved = this.getSlice();
  }

  /** What can be fetched again goes on with its user from one account into the next, so it is stored as seen from there. */
  private isSaved() {
    const { owner, seen } = this.getWhose();
    const isSeenElsewhere = this.whose.owner && owner && seen !== this.whose.seen;
    return this.getSlice() === this.saved && !isSeenElsewhere;
  }

  /**
   * Writes what has changed, and tells whether all is stored. What failed is tried again at the next call, but a copy of the
   * server's data only after it has changed: on a full device each call would fail. Reports the first of several failures.
   */
  save(): Promise<boolean> {
    const slice = this.getSlice();
    const isHopeless = this.persistence.isCopy && slice === this.failed;
    if (!this.isSaved() && !isHopeless) {
      this.writing = this.writing
        .then(() => this.write())
        .then(
          () => {
            this.failed = undefined;
            return true;
          },
          (error) => {
            if (!this.failed) note(`Storage fail to save slice: ${this.key}`)(error);
            this.failed = slice;
            return false;
          },
        );
    }
    return this.writing;
  }

  private async write() {
    if (this.isSaved()) return;
    const slice = this.getSlice();
    const protecting = this.secrets?.write(slice);
    // Older versions of the app left the secrets here. They stay until they are safe in their new place.
    if (this.form !== 'current') await protecting;
    // Otherwise both at once: each step waits for what is being drawn. Whose the secrets are stands beside them.
    await Promise.all([protecting, this.writePlain(slice)]);
    this.saved = slice;
  }

  private async writePlain(slice: StoredSlice) {
    const branches = this.toBranches(slice);
    const whose = this.getWhose();
    const hasChanged =
      this.form !== 'current' ||
      !isEqual(whose, this.whose) ||
      branches.size !== this.branches.size ||
      [...branches].some(([name, branch]) => branch !== this.branches.get(name));
    if (hasChanged) {
      const fields = [...branches].map(([name, branch]) => (branch.text ??= field(name, JSON.stringify(branch.value))));
      const stamp = JSON.stringify({ version: VERSION, rehydrated: true, ...whose });
      await storage.set(this.name, `{${[field('_persist', stamp), ...fields].join(',')}}`);
      this.branches = branches;
      this.whose = whose;
      this.form = 'current';
    }
  }

  /** A branch with an odd record, which its transforms can't read, stays as it lies there and costs the others nothing. */
  private toStored(slice: StoredSlice, name: string, last?: Branch) {
    try {
      return (this.persistence.transforms ?? [])
        .filter((transform) => transform.branches.includes(name))
        .reduce((changed, { onPersist }) => onPersist(changed, name, slice), slice[name]);
    } catch (error) {
      note(`Storage fail to save branch: ${this.key}.${name}`)(error);
      return isEqual(this.whose, this.getWhose()) ? last?.value : undefined;
    }
  }

  private toBranches(slice: StoredSlice) {
    const branches: typeof this.branches = new Map();
    for (const name of Object.keys(slice)) {
      if (!this.isKept(name) || this.secrets?.isSecret(name)) continue;
      const last = this.branches.get(name);
      const value = this.toStored(slice, name, last);
      if (value === undefined) continue;
      branches.set(name, last && isEqual(last.value, value) ? last : { value });
    }
    return branches;
  }

  /** What another tab of the browser has written of the secrets since this one did, and nothing when none has. */
  readNews = () => this.secrets?.readNews();

  /** Comes after the write under way, which would bring the entry back, and before the next one. */
  remove(): Promise<void> {
    const removed = this.writing.then(async () => {
      await storage.remove(this.name);
      await this.secrets?.remove();
    });
    this.writing = removed.then(
      () => true,
      () => false,
    );
    return removed;
  }

  /** For something else that needs the room. It is stored again when it is next loaded, also if that changes nothing. */
  async giveWay() {
    await this.remove();
    this.branches = new Map();
  }
}

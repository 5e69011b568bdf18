import isEqual from 'fast-deep-equal';
import { crashLogger } from '@/core/errors/crashLogger';
import { SecretEntry } from '@/core/persistence/secretEntry';
import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';
import { withoutNulls } from '@/core/server/withoutNulls';
import { storage } from '@/platform/storage/storage';

/** The version of the storage format. Raise it with every new migration. */
const VERSION = 13;
export const PREFIX = 'persist:';

const field = (name: string, json: string) => `${JSON.stringify(name)}:${JSON.stringify(json)}`;

const note = (line: string) => (error: unknown) => {
  crashLogger.log(line);
  crashLogger.recordError(error);
};

const pick = (slice: StoredSlice, isWanted: (branch: string) => boolean): StoredSlice =>
  Object.fromEntries(Object.entries(slice).filter(([branch]) => isWanted(branch)));

/** The users whose data a stored slice contains: the signed-in one, and for a copy of the server's data also the selected one. */
export type Owners = { owner?: unknown; selected?: unknown };

/** A field of a slice: its stored value, and the JSON text that was last written for it. */
type Branch = { value: unknown; text?: string };

/** Reads and writes one slice in storage, as a record from each field's name to its JSON text. */
export class SliceEntry {
  /** The format in which the slice is stored: this version's (also if nothing is stored), an older one, or damaged. */
  private format: 'current' | 'older' | 'unreadable' = 'current';
  /** The slice's value at the last write. */
  private saved: unknown;
  /** The stored fields of the slice. Most of them don't change between two writes, so their JSON text is reused. */
  private branches = new Map<string, Branch>();
  owners: Owners = {};
  /** The slice's value at the last write, if that write failed. `undefined` if it succeeded. */
  private failed?: StoredSlice;
  private writing = Promise.resolve(true);
  private readonly name: string;
  private readonly secrets?: SecretEntry;

  constructor(
    readonly key: string,
    private readonly persistence: SlicePersistence,
    private readonly getSlice: () => StoredSlice,
    private readonly getOwners: () => Owners = () => ({}),
  ) {
    this.name = PREFIX + key;
    this.secrets = persistence.secrets && new SecretEntry(this.name, persistence.secrets);
  }

  get isCurrent() {
    return this.format === 'current';
  }

  get isUnreadable() {
    return this.format === 'unreadable';
  }

  private isKept = (branch: string) => {
    const { whitelist, blacklist } = this.persistence;
    return (whitelist?.includes(branch) ?? true) && !blacklist?.includes(branch);
  };

  /** Returns the stored slice in the current format, or `undefined` if there is none or it is damaged. */
  async read(legacy: Promise<StoredSlice>): Promise<StoredSlice | undefined> {
    try {
      let { stored, version } = await this.readEntry();
      if (version < 1) {
        const member = (await legacy)[this.key];
        stored = (typeof member === 'string' ? JSON.parse(member) : member) ?? stored;
      }
      if (!stored) return undefined;
      if (version < VERSION) {
        this.format = 'older';
        // Older versions stored the server's records with their `null` values.
        stored = withoutNulls(stored);
      } else this.branches = new Map(Object.entries(stored).map(([branch, value]) => [branch, { value }]));
      for (const [to, migrate] of Object.entries(this.persistence.migrations ?? {})) {
        if (Number(to) > version) stored = await migrate(stored);
      }
      return pick({ ...stored, ...(await this.readSecrets(stored)) }, this.isKept);
    } catch (error) {
      this.format = 'unreadable';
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
    this.owners = { owner, selected: seen };
    return { stored, version };
  }

  private async readSecrets(stored: StoredSlice): Promise<StoredSlice> {
    if (!this.secrets) return {};
    const inPlainText = pick(stored, this.secrets.isSecret);
    if (Object.keys(inPlainText).length === 0) return this.secrets.read(stored);
    // Older versions of the app stored the secrets in this entry, unencrypted. Store them encrypted before the next write removes
    // them here.
    this.format = 'older';
    await this.secrets.write(stored).catch(note(`Storage fail to protect secrets of: ${this.key}`));
    return inPlainText;
  }

  /**
   * Returns whether the stored slice belongs to these users. If not, it will be overwritten. The users differ if the
   * app was killed during a sign-in, a sign-out or the selection of a client. A missing user counts as equal, since
   * older versions of the app didn't store the users.
   */
  isOf({ owner, selected }: Owners) {
    const isSame = (noted: unknown, now: unknown) => noted === undefined || noted === now;
    const isTheirs = isSame(this.owners.owner, owner) && isSame(this.owners.selected, selected);
    if (!isTheirs) this.format = 'older';
    return isTheirs;
  }

  /**
   * Allows `save` to write the slice as soon as it changes. A slice that has changed already, or is stored in an older format, is
   * written at the next `save`.
   */
  begin(hasChanged: boolean) {
    if (!hasChanged && this.format !== 'older') this.saved = this.getSlice();
  }

  /**
   * True if the slice's current value is stored. A copy of the server's data must be stored again after another user
   * has been selected, because the stored copy still names the previous one.
   */
  private isSaved() {
    const { owner, selected } = this.getOwners();
    const isForAnother = this.owners.owner && owner && selected !== this.owners.selected;
    return this.getSlice() === this.saved && !isForAnother;
  }

  /**
   * Writes the slice if it has changed. Resolves with false if that failed. The next call tries again, except for a
   * copy of the server's data: this is only written again after it has changed, because on a full device each call
   * would fail.
   */
  save(): Promise<boolean> {
    const slice = this.getSlice();
    const isHopeless = this.persistence.copy && slice === this.failed;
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
    // An older version of the app may have stored the secrets in this entry, unencrypted. So wait until they are stored encrypted
    // before overwriting it.
    if (this.format !== 'current') await protecting;
    // Write the secrets and the other fields at the same time, which is faster. If the app is killed after only one of
    // them was written, the next start notices if they belong to different users: both contain the user's id.
    await Promise.all([protecting, this.writePlain(slice)]);
    this.saved = slice;
  }

  private async writePlain(slice: StoredSlice) {
    const branches = this.toBranches(slice);
    const owners = this.getOwners();
    const hasChanged =
      this.format !== 'current' ||
      !isEqual(owners, this.owners) ||
      branches.size !== this.branches.size ||
      [...branches].some(([name, branch]) => branch !== this.branches.get(name));
    if (hasChanged) {
      const fields = [...branches].map(([name, branch]) => (branch.text ??= field(name, JSON.stringify(branch.value))));
      const { owner, selected: seen } = owners;
      const stamp = JSON.stringify({ version: VERSION, rehydrated: true, owner, seen });
      await storage.set(this.name, `{${[field('_persist', stamp), ...fields].join(',')}}`);
      this.branches = branches;
      this.owners = owners;
      this.format = 'current';
    }
  }

  /**
   * Converts a field of the slice for storage. If that fails because of a damaged record, returns the value that is already
   * stored, so that the other fields can be written.
   */
  private toStored(slice: StoredSlice, name: string, last?: Branch) {
    try {
      return (this.persistence.transforms ?? [])
        .filter((transform) => transform.branches.includes(name))
        .reduce((changed, { onPersist }) => onPersist(changed, name, slice), slice[name]);
    } catch (error) {
      note(`Storage fail to save branch: ${this.key}.${name}`)(error);
      return isEqual(this.owners, this.getOwners()) ? last?.value : undefined;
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

  /** Returns the secrets if another tab of the browser has changed them since this tab read or wrote them. */
  readChangedSecrets = () => this.secrets?.readChanged();

  /** Removes the slice from storage. Waits for a write that is in progress, because it would store the slice again. */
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

  /**
   * Removes the slice from storage to free space. It is stored again after the next load of its data, even if the data hasn't
   * changed.
   */
  async giveWay() {
    await this.remove();
    this.branches = new Map();
  }
}

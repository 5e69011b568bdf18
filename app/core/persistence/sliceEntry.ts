import isEqual from 'fast-deep-equal';
import { crashLogger } from '@/core/errors/crashLogger';
import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';
import { secrets } from '@/platform/secrets/secrets';
import { storage } from '@/platform/storage/storage';

/** The version that slices are stored under. A migration to a higher one raises it. */
const VERSION = 13;
export const PREFIX = 'persist:';

const NO_SECRETS = '{}';

const field = (name: string, json: string) => `${JSON.stringify(name)}:${JSON.stringify(json)}`;
const STAMP = field('_persist', JSON.stringify({ version: VERSION, rehydrated: true }));

const note = (line: string) => (error: unknown) => {
  crashLogger.log(line);
  crashLogger.recordError(error);
};

const pick = (slice: StoredSlice, isWanted: (branch: string) => boolean): StoredSlice =>
  Object.fromEntries(Object.entries(slice).filter(([branch]) => isWanted(branch)));

/** One slice's place in storage: a record from each branch's name to its JSON text. */
export class SliceEntry {
  /** What lies there: the slice as this version writes it (or nothing), an older form, or what can't be read. */
  private form: 'current' | 'older' | 'unreadable' = 'current';
  /** The slice as it was last stored. */
  private saved: unknown;
  /** Its branches, and the text that each became: from one save to the next most of them stay the same. */
  private branches?: Map<string, { value: unknown; text: string }>;
  private secrets?: string;
  private writing = Promise.resolve();
  private readonly name: string;

  constructor(
    readonly key: string,
    private readonly persistence: SlicePersistence,
    private readonly getSlice: () => StoredSlice,
  ) {
    this.name = PREFIX + key;
  }

  get isCurrent() {
    return this.form === 'current';
  }

  private isSecret = (branch: string) => this.persistence.secrets?.includes(branch) ?? false;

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
      if (version < VERSION) this.form = 'older';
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
    return { stored, version: _persist?.version ?? 0 };
  }

  private async readSecrets(stored: StoredSlice): Promise<StoredSlice> {
    if (!this.persistence.secrets) return {};
    const inPlainText = pick(stored, this.isSecret);
    if (Object.keys(inPlainText).length === 0) {
      this.secrets = (await secrets.get(this.name)) ?? NO_SECRETS;
      return JSON.parse(this.secrets);
    }
    // Older versions of the app left them there. They are safe in their new place before the old one is written over.
    this.form = 'older';
    await this.writeSecrets(JSON.stringify(inPlainText)).catch(note(`Storage fail to protect secrets of: ${this.key}`));
    return inPlainText;
  }

  /** From now on the slice is written when it changes. One that lies there in an older form is written in any case. */
  begin(hasChanged: boolean) {
    if (!hasChanged && this.form !== 'older') this.saved = this.getSlice();
  }

  /** Ends when what had changed is written, or when that has failed: then the next call tries again. */
  save(): Promise<void> {
    if (this.getSlice() !== this.saved) {
      this.writing = this.writing.then(() => this.write()).catch(note(`Storage fail to save slice: ${this.key}`));
    }
    return this.writing;
  }

  private async write() {
    const slice = this.getSlice();
    if (slice === this.saved) return;

    const branches = this.toTexts(slice);
    const hasChanged =
      branches.size !== this.branches?.size ||
      [...branches].some(([branch, written]) => written !== this.branches?.get(branch));
    const secretTexts = this.persistence.secrets && JSON.stringify(pick(slice, this.isSecret));

    // Wherever the app is killed, one user's token must not lie beside another's data.
    if (hasChanged && secretTexts !== this.secrets) await this.writeSecrets(NO_SECRETS);
    if (hasChanged) {
      await storage.set(this.name, `{${[STAMP, ...[...branches.values()].map(({ text }) => text)].join(',')}}`);
      this.branches = branches;
      this.form = 'current';
    }
    if (secretTexts && secretTexts !== this.secrets) await this.writeSecrets(secretTexts);
    this.saved = slice;
  }

  private toTexts(slice: StoredSlice) {
    const branches: NonNullable<typeof this.branches> = new Map();
    for (const branch of Object.keys(slice)) {
      if (!this.isKept(branch) || this.isSecret(branch)) continue;
      const value = (this.persistence.transforms ?? [])
        .filter((transform) => transform.branches.includes(branch))
        .reduce((changed, { onPersist }) => onPersist(changed, branch, slice), slice[branch]);
      if (value === undefined) continue;
      const last = this.branches?.get(branch);
      branches.set(
        branch,
        last && isEqual(last.value, value) ? last : { value, text: field(branch, JSON.stringify(value)) },
      );
    }
    return branches;
  }

  private async writeSecrets(text: string) {
    await (text === NO_SECRETS ? secrets.remove(this.name) : secrets.set(this.name, text));
    this.secrets = text;
  }

  /** Waits for the write under way, which would bring the entry back, and removes the secrets. */
  async close() {
    await this.writing;
    if (this.persistence.secrets) await secrets.remove(this.name);
  }
}

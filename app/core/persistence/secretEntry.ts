import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';
import { secrets } from '@/platform/secrets/secrets';

const NONE = '{}';

/**
 * Stores the secret fields of a slice, such as the user's token, in the encrypted storage. The user's id is stored with them, so
 * that after a kill of the app, one user's token can't be restored with another user's data.
 */
export class SecretEntry {
  /**
   * The text that was in the storage when this run of the app last read or wrote it. If the storage now contains
   * another text, another browser tab has changed it.
   */
  private lastText = NONE;

  constructor(
    private readonly name: string,
    private readonly rule: NonNullable<SlicePersistence['secrets']>,
  ) {}

  isSecret = (branch: string) => this.rule.branches.includes(branch);

  private async load(): Promise<StoredSlice> {
    this.lastText = (await secrets.get(this.name)) ?? NONE;
    return JSON.parse(this.lastText);
  }

  /** Reads the secrets that belong to the user of the stored slice. */
  async read(stored: StoredSlice): Promise<StoredSlice> {
    const owner = stored[this.rule.owner];
    // Load the secrets even if the stored slice has no user. Otherwise `readChanged` would later report these old
    // secrets as new.
    const found = await this.load();
    return owner !== undefined && found[this.rule.owner] === owner ? found : {};
  }

  /** Returns what another browser tab has written since the last read or write, or `undefined` if there is nothing new. */
  async readChanged(): Promise<StoredSlice | undefined> {
    const before = this.lastText;
    const found = await this.load();
    return this.lastText === before ? undefined : found;
  }

  async write(slice: StoredSlice) {
    const { branches, owner } = this.rule;
    const isThere = branches.some((branch) => slice[branch] !== undefined);
    const kept = [...branches, owner].map((branch) => [branch, slice[branch]]);
    const text = isThere ? JSON.stringify(Object.fromEntries(kept)) : NONE;
    if (text === this.lastText) return;
    await (isThere ? secrets.set(this.name, text) : this.remove());
    this.lastText = text;
  }

  remove = () => secrets.remove(this.name);
}

import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';
import { secrets } from '@/platform/secrets/secrets';

const NONE = '{}';

/**
 * A slice's secret branches, which lie apart from the others. Beside them stands whose they are: wherever the app is
 * killed, one user's token never comes back with another one's data.
 */
export class SecretEntry {
  /** What lies there, as far as this run of the app has seen. */
  private seen = NONE;

  constructor(
    private readonly name: string,
    private readonly rule: NonNullable<SlicePersistence['secrets']>,
  ) {}

  isSecret = (branch: string) => this.rule.branches.includes(branch);

  private async load(): Promise<StoredSlice> {
    this.seen = (await secrets.get(this.name)) ?? NONE;
    return JSON.parse(this.seen);
  }

  /** The secrets that belong to the stored slice. */
  async read(stored: StoredSlice): Promise<StoredSlice> {
    const whose = stored[this.rule.owner];
    // Also when they are nobody's: what lies there now is no news later.
    const found = await this.load();
    return whose !== undefined && found[this.rule.owner] === whose ? found : {};
  }

  /** What another tab of the browser has written since this one read or wrote, and nothing when none has. */
  async readNews(): Promise<StoredSlice | undefined> {
    const seen = this.seen;
    const found = await this.load();
    return this.seen === seen ? undefined : found;
  }

  async write(slice: StoredSlice) {
    const { branches, owner } = this.rule;
    const isThere = branches.some((branch) => slice[branch] !== undefined);
    const kept = [...branches, owner].map((branch) => [branch, slice[branch]]);
    const text = isThere ? JSON.stringify(Object.fromEntries(kept)) : NONE;
    if (text === this.seen) return;
    await (isThere ? secrets.set(this.name, text) : this.remove());
    this.seen = text;
  }

  remove = () => secrets.remove(this.name);
}

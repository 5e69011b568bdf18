import { defer, firstValueFrom } from 'rxjs';
import type { UserService } from '@/common/user/service';
import { crashLogger } from '@/core/errors/crashLogger';
import { traceFailure } from '@/core/requests/helpers';
import { isFinalRefusal } from '@/core/server/failures';
import type { RequestFailure } from '@/core/server/types';
import { secrets } from '@/platform/secrets/secrets';

type SignOut = Parameters<UserService['logout$']>[0];

const ENTRY = 'signOuts';

/** A Wi-Fi network may respond with its own sign-in page, which isn't the server's response. */
const isFinal = (failure: RequestFailure) => isFinalRefusal(failure) && typeof failure.response?.data === 'object';

/**
 * Reports sign-outs to the server. Until the server knows of a sign-out, it goes on sending the user's messages to this phone.
 * So each report is stored among the secrets until the server has accepted it, and survives a restart. No other data of the
 * user is kept.
 */
export class SignOuts {
  private readonly pending = new Set<SignOut>();
  private restored?: Promise<void>;
  private stored: Promise<unknown> = Promise.resolve();
  private sending?: Promise<boolean>;

  /**
   * `userService` sends without a token, since another user may be signed in by then. `allSent` resolves after all earlier
   * changes were sent, since the server would refuse them after the sign-out.
   */
  constructor(
    private readonly userService: Pick<UserService, 'logout$'>,
    private readonly allSent: () => Promise<unknown>,
  ) {}

  /** Resolves as soon as the sign-out is stored, also if storing it has failed. */
  async add(signOut: SignOut) {
    this.pending.add(signOut);
    await this.restore();
    await this.store();
  }

  /**
   * Reports all remaining sign-outs, and emits whether the server has accepted any. After an accepted sign-out, the server
   * sends no more push notifications to this phone. So if another user has signed in, register the phone again.
   */
  send$ = () =>
    defer(() => {
      this.sending ??= this.sendAll().finally(() => {
        this.sending = undefined;
      });
      return this.sending;
    });

  private async sendAll() {
    await this.restore();
    await this.allSent();
    let isAnyHeard = false;
    for (const signOut of this.pending) {
      if (!(await this.isHeard(signOut))) continue;
      isAnyHeard = true;
      this.pending.delete(signOut);
      await this.store();
    }
    return isAnyHeard;
  }

  private isHeard = (signOut: SignOut) =>
    firstValueFrom(this.userService.logout$(signOut)).then(
      () => true,
      (failure) => {
        traceFailure(failure);
        return isFinal(failure);
      },
    );

  private restore() {
    this.restored ??= secrets
      .get(ENTRY)
      .then((text) => {
        for (const signOut of JSON.parse(text ?? '[]')) this.pending.add(signOut);
      })
      .catch(crashLogger.recordError);
    return this.restored;
  }

  private store() {
    const write = () =>
      this.pending.size ? secrets.set(ENTRY, JSON.stringify([...this.pending])) : secrets.remove(ENTRY);
    this.stored = this.stored.then(write).catch(crashLogger.recordError);
    return this.stored;
  }
}

declare module '@/core/store/state' {
  interface Services {
    signOuts: SignOuts;
  }
}

import { defer, firstValueFrom } from 'rxjs';
import type { UserService } from '@/common/user/service';
import { crashLogger } from '@/core/errors/crashLogger';
import { traceFailure } from '@/core/requests/helpers';
import { isFinalRefusal } from '@/core/server/failures';
import type { RequestFailure } from '@/core/server/types';
import { secrets } from '@/platform/secrets/secrets';

type SignOut = Parameters<UserService['logout$']>[0];

const ENTRY = 'signOuts';

/** The page of a network that wants a sign-in of its own is no answer. */
const isFinal = (failure: RequestFailure) => isFinalRefusal(failure) && typeof failure.response?.data === 'object';

/**
 * Tells the server who has signed out. Until it has heard, it takes the phone for theirs and sends their messages there. So
 * what it must be told outlives a restart, among the secrets, and with nothing else of the user.
 */
export class SignOuts {
  private readonly untold = new Set<SignOut>();
  private restored?: Promise<void>;
  private stored: Promise<unknown> = Promise.resolve();
  private telling?: Promise<boolean>;

  /**
   * The service sends in nobody's name: somebody else may be signed in by then. `allSent` settles when the server has heard what
   * was changed before, which it would refuse afterwards.
   */
  constructor(
    private readonly userService: Pick<UserService, 'logout$'>,
    private readonly allSent: () => Promise<unknown>,
  ) {}

  /** Settles when it is kept, or can't be. */
  async add(signOut: SignOut) {
    this.untold.add(signOut);
    await this.restore();
    await this.store();
  }

  /**
   * Tells all that the server hasn't heard, and gives whether it has heard any now. It forgets the phone with them, so
   * whoever has signed in meanwhile must be registered after it.
   */
  tell$ = () =>
    defer(() => {
      this.telling ??= this.tellAll().finally(() => {
        this.telling = undefined;
      });
      return this.telling;
    });

  private async tellAll() {
    await this.restore();
    await this.allSent();
    let isAnyHeard = false;
    for (const signOut of this.untold) {
      if (!(await this.isHeard(signOut))) continue;
      isAnyHeard = true;
      this.untold.delete(signOut);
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
        for (const signOut of JSON.parse(text ?? '[]')) this.untold.add(signOut);
      })
      .catch(crashLogger.recordError);
    return this.restored;
  }

  private store() {
    const write = () =>
      this.untold.size ? secrets.set(ENTRY, JSON.stringify([...this.untold])) : secrets.remove(ENTRY);
    this.stored = this.stored.then(write).catch(crashLogger.recordError);
    return this.stored;
  }
}

declare module '@/core/store/state' {
  interface Services {
    signOuts: SignOuts;
  }
}

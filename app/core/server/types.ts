import type { AxiosError } from 'axios';
import type { Observable } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import type { RecordName } from '@/core/server/records';

export type RequestOptions = {
  /** A path on the service's host, or a whole address. */
  url: string;
  body?: unknown;
  method?: 'GET' | 'POST';
  /** Milliseconds. */
  timeout?: number;
  baseURL?: string;
  /** Says which statuses count as success. By default 200 to 299. */
  validateStatus?: (status: number) => boolean;
};

export type Result<Data = any> = {
  data: Data;
  status: number;
  /**
   * The body that was sent. Only set if it was built from the server's current record, because the caller doesn't know
   * that body.
   */
  sent?: any;
};

export type RequestFailure = AxiosError<{ code?: number; message?: string }> & {
  /** The request was sent and got no response: the server may have applied it. */
  maybeApplied?: true;
};

export type Headers = Record<string, string>;

/** For each list in a record, the name of the field that identifies the list's entries. */
export type Keys = Record<string, string>;

/** A user's edit of a record: the record as the user saw it before, and as they have edited it. */
export type Edit<Item> = { seen: Item; edited: Item };

type Value = number | boolean | null | undefined;
/** A request body without lists and objects. Those need more care, because several people may edit them. */
export type Values = Record<string, string | Value>;

/**
 * Reads a record through the given request service: `(own) => new GoalService(own).get$(id)`. That service sends the token of the
 * user who made the change, also if they have signed out since.
 */
export type Read<Item> = (own: RequestService) => Observable<Item>;

export type ChangeOptions = Pick<RequestOptions, 'url'> & {
  record: RecordName;
  /**
   * How long the change may wait in a queue that stands still, such as while the phone sleeps. A change that is sent
   * without reading the record again may be wrong after a minute, so it isn't sent any more. Default: 'always' for
   * edits and removals with `read$`, else 'aMinute'.
   */
  validFor?: 'aMinute' | 'always';
  /** The change sets the whole record, so it replaces the pending changes before it. */
  replacesPending?: true;
  /**
   * The change applies to every entry that exists when it is sent, as "mark all as read" does. New entries can arrive
   * after that, so a second press isn't a duplicate if the first change has already been sent.
   */
  affectsAllExisting?: true;
  /** The error codes that mean that an earlier try of this change has already succeeded. */
  alreadyDoneCodes?: number[];
  /** The user is a guest, who has no token yet. */
  isOfGuest?: true;
};

/** A text with fixed values, such as `'open' | 'done'`. The type `string` doesn't match. */
type FixedText = Capitalize<string> | Uncapitalize<string>;

/**
 * The body of a change that is sent without reading the record first. A `string` or a list in the body could overwrite
 * a colleague's text. Set `isPlain` if that can't happen: for dates, ids, names, new values, and values that nobody
 * else writes.
 */
type Plain = { body?: Record<string, FixedText | Value> } | { body: unknown; isPlain: true };

/**
 * A change that is sent without reading the record first, because its values are right whatever others have changed
 * meanwhile.
 */
export type PlainChange<Body = Plain> = ChangeOptions & Body & { [Name in keyof Guarded<any> | 'edit']?: undefined };

/** The options of a change that reads the record first, to check whether the change may still be sent. */
type Guarded<Item> = {
  read$: Read<Item>;
  /** Returns true if the change is still needed. Otherwise nothing is sent, and the change counts as done. */
  when?: (latest: NoInfer<Item>) => boolean;
  /**
   * Fields that others write, with the values that the user saw. If others have added something since, nothing is sent
   * and the change fails with `ChangedMeanwhile`. Never include a field that the change itself sets. Name each field,
   * as in `{ comments: note.comments }`: a whole record lacks its empty lists, and missing fields aren't compared.
   */
  seen?: Partial<NoInfer<Item>>;
  /**
   * Finds other data that the user has to see or decide about first. If it returns any, nothing is sent and the change fails with a
   * `ChangedMeanwhile` that holds the data. It may return a stream, to ask the server.
   */
  findUnseen?: (latest: NoInfer<Item>, merged: NoInfer<Item>, own: RequestService) => unknown;
  /**
   * Returns the message that tells the user what others have changed. Without it, the message only says that something
   * has changed.
   */
  describeChange?: (latest: NoInfer<Item>) => string | undefined;
};

/** A plain change that is sent only if the server's record allows it. */
export type GuardedChange<Item, Body = Plain> = ChangeOptions &
  Body &
  Guarded<Item> & { edit?: undefined } & (
    | { when: Guarded<Item>['when'] }
    | { seen: Guarded<Item>['seen'] }
    | { findUnseen: Guarded<Item>['findUnseen'] }
  );

/** The names of all fields of type `string` in a record, also inside its lists and objects. */
type TextIn<Item> = Item extends readonly (infer Entry)[]
  ? TextIn<Entry>
  : Item extends object
    ? { [Name in keyof Item]-?: string extends Item[Name] ? Name : TextIn<Item[Name]> }[keyof Item]
    : never;

/** The names of the fields that hold longer texts, such as notes. */
export type Texts<Item> = readonly (TextIn<NoInfer<Item>> & string)[];

/** An edit of a record that others write, too. */
export type Rewrite<Item> =
  | {
      edit: Edit<Item>;
      /**
       * If others have rewritten one of these texts, the user is shown their version before it is overwritten. Other
       * fields are overwritten without a question.
       */
      texts: Texts<Item>;
    }
  | {
      /**
       * Builds the new record from the server's current one, for example with one more entry in a list. A retry calls
       * it again, so the entry may be there already. It must not replace texts, since the user hasn't read their
       * current version.
       */
      edit: (latest: NoInfer<Item>) => NoInfer<Item>;
      texts?: undefined;
    };

/** The options of a change that reads the record, merges the edit into it, and builds the body from the result. */
type Edited<Item> = Guarded<Item> &
  Rewrite<Item> & {
    keys?: Keys;
    /**
     * Only needed if the server can give existing entries of a list new ids. Returns the edit with the current ids, so
     * that its entries match those on the server.
     */
    align?: (edit: Edit<NoInfer<Item>>, latest: NoInfer<Item>) => Edit<NoInfer<Item>>;
    /**
     * Builds the request's body. Returns `undefined` if there is nothing to send. `own` is a request service that knows
     * the user's units.
     */
    body: (merged: NoInfer<Item>, own: RequestService) => unknown;
  };

/**
 * A change of a record that others write, too. Before each try the record is read, the edit is merged into it, and the body is
 * built from the result.
 */
export type EditedChange<Item> = ChangeOptions &
  Edited<Item> & {
    /**
     * True if the app may have sent this edit before, for example before it was killed. A value on the server that
     * differs from the edit is then newer than the edit.
     */
    maybeApplied?: boolean;
    /**
     * Identifies duplicates: while a change is pending, another one with the same `edit` and the same key is ignored.
     * Include what the edit doesn't say, such as the id of the entry. If `edit` is a function, duplicates are only
     * recognised by this key.
     */
    duplicateKey?: unknown;
  };

export type Change<Item = any, Body = Plain> = PlainChange<Body> | GuardedChange<Item, Body> | EditedChange<Item>;
/**
 * The options of a request that removes a record. Its body may contain any text, since it only says which record to
 * remove.
 */
export type Removal<Item = any> = Change<Item, { body?: unknown }>;

/** The request that adds a record. */
export type Addition = RequestOptions & Partial<Pick<ChangeOptions, 'record'>>;
/**
 * Like `Addition`, but the body is built from the server's current version of a record that others write, too. Its
 * lookup needs a `duplicateKey`.
 */
export type EditedAddition<Item> = Pick<ChangeOptions, 'url' | 'record'> & Edited<Item>;

/** Finds out whether the server has added a record although no response arrived. */
export type Lookup<Answer, Mark = unknown> = {
  /** Emits what the lost response would have contained, or `undefined` if the record isn't there. */
  find$: (mark: Mark) => Observable<Answer | undefined>;
  /**
   * Distinguishes the new record from similar ones: the ids that existed before, or the time of the press. It is stored
   * with the request. A retry looks for the records of all earlier tries, too.
   */
  mark?: Mark;
  /** Identifies a repeated press. By default the request's body. Set it if the body differs from press to press. */
  duplicateKey?: unknown;
  /** Returns true if the screen already shows the added record. Then the next press adds one more record. */
  isShown?: (mark: Mark) => boolean;
  /**
   * True to look for the record even before the first try. Only for callers that keep each record until it has arrived,
   * as threads do with messages: they know which records were sent before.
   */
  maybeAdded?: boolean;
};

declare const noted: unique symbol;
/**
 * Only `pay` creates this value, after it has stored the payment on the device. So the compiler makes sure that no
 * payment is sent without being stored first.
 */
export type NotedPayment = { [noted]: true };

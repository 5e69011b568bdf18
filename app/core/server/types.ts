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
  /** Which statuses count as an answer: 200 to 299, unless it says otherwise. */
  validateStatus?: (status: number) => boolean;
};

export type Result<Data = any> = {
  data: Data;
  status: number;
  /** The body of a change that was made out of what was there. */
  sent?: any;
};

export type RequestFailure = AxiosError<{ code?: number; message?: string }> & {
  /** It has left, and no answer came. */
  mayBeDone?: true;
};

export type Headers = Record<string, string>;

/** By which field the entries of a list are told apart, by the list's name. */
export type Keys = Record<string, string>;

/** What a user has made of a record that they had `seen`: it held that before this edit, and after a save what was saved. */
export type Edit<Item> = { seen: Item; edited: Item };

type Value = number | boolean | null | undefined;
/** What is more than such plain values is written by several people, as a rule. */
export type Values = Record<string, string | Value>;

/**
 * Reads a record through the service that it is given: `(own) => new GoalService(own).get$(id)`. That asks in the name of
 * whoever wished the change, also when they have signed out since.
 */
export type Read<Item> = (own: RequestService) => Observable<Item>;

export type Common = Pick<RequestOptions, 'url'> & {
  record: RecordName;
  /**
   * How long the wish holds. After a minute without work on it, such as a phone's sleep, a plain value may be wrong by now, and
   * isn't sent any more. What is laid over the latest holds always, and so does a removal that reads first.
   */
  holds?: 'aMinute' | 'always';
  /** It says all that there is to say of the record: earlier wishes that haven't been carried out yet don't count any more. */
  isLastWord?: true;
  /** It reaches all that is there when it is sent, as "read" does: once it is on its way, the same once more is another wish. */
  isUpToNow?: true;
  /** The codes with which the server refuses what an earlier try has done. */
  doneCodes?: number[];
  /** Guests have no token as yet. */
  isOfGuest?: true;
};

/** What the compiler knows to be one of some fixed texts, such as a status: each literal is one of the two, a `string` neither. */
type FixedText = Capitalize<string> | Uncapitalize<string>;

/**
 * What is set as it is. A `string` could take the place of a colleague's words, and so could a record. So these need `isPlain`: it
 * says that they are dates, ids or names, or hold no more than what was just entered or measured, or what nobody else writes.
 */
type Plain = { body?: Record<string, FixedText | Value> } | { body: unknown; isPlain: true };

/** Sets what is right whatever others have done meanwhile. */
export type PlainChange<Body = Plain> = Common & Body & { [Name in keyof Guarded<any> | 'edit']?: undefined };

/** What is read first, and what allows the change. */
type Guarded<Item> = {
  read$: Read<Item>;
  /** Else nothing is left to do. */
  when?: (latest: NoInfer<Item>) => boolean;
  /**
   * What its user has seen there of what others put in, so never a field that the change itself sets. Where these fields hold
   * more by now, nothing is sent: it fails with `ChangedMeanwhile`. Name each field, and don't pass the record: a list that was
   * empty is missing in that, and what isn't named isn't compared.
   */
  seen?: Partial<NoInfer<Item>>;
  /**
   * Finds what else its user has to see or decide first, given also what would be sent. Where it finds something, nothing is
   * sent: that goes along with the `ChangedMeanwhile`. It may have to ask the server, and then gives a stream.
   */
  unseen?: (latest: NoInfer<Item>, laid: NoInfer<Item>, own: RequestService) => unknown;
  /** Says to them what has changed, where more than that can be said. */
  tell?: (latest: NoInfer<Item>) => string | undefined;
};

/** A plain change that depends on what is there. */
export type GuardedChange<Item, Body = Plain> = Common &
  Body &
  Guarded<Item> & { edit?: undefined } & (
    | { when: Guarded<Item>['when'] }
    | { seen: Guarded<Item>['seen'] }
    | { unseen: Guarded<Item>['unseen'] }
  );

/** The name of a text in a record, or in the entries of its lists. */
type TextIn<Item> = Item extends readonly (infer Entry)[]
  ? TextIn<Entry>
  : Item extends object
    ? { [Name in keyof Item]-?: string extends Item[Name] ? Name : TextIn<Item[Name]> }[keyof Item]
    : never;

/** The texts that hold more than a name, such as notes. */
export type Texts<Item> = readonly (TextIn<NoInfer<Item>> & string)[];

/** How a record is changed that others write, too. */
export type Rewrite<Item> =
  | {
      /** What the user has made of what they saw. */
      edit: Edit<Item>;
      /** What others have written there since is shown before it can be overwritten. Anything else is replaced unread. */
      texts: Texts<Item>;
    }
  | {
      /**
       * Says what is to become of the record whatever it holds, such as one entry more in a list: that may be there already, and
       * what it gives has to be right then, too. It may replace no texts: nobody would read them before.
       */
      edit: (latest: NoInfer<Item>) => NoInfer<Item>;
      texts?: undefined;
    };

/** What is read first, and what is made out of that. */
type Edited<Item> = Guarded<Item> &
  Rewrite<Item> & {
    keys?: Keys;
    /** Gives the entries of the edit the keys that they have by now, where the server changes those. */
    align?: (edit: Edit<NoInfer<Item>>, latest: NoInfer<Item>) => Edit<NoInfer<Item>>;
    /** Gives `undefined` where nothing is left to do: then nothing is sent. Its user's units are those of `own`. */
    body: (laid: NoInfer<Item>, own: RequestService) => unknown;
  };

/**
 * Changes what others write, too. When its turn comes, and again before each further try, the record is read, the edit laid
 * over it, and the body made out of that.
 */
export type EditedChange<Item> = Common &
  Edited<Item> & {
    /** The edit was sent before, such as by an app that has been killed since: what others have changed since is newer. */
    mayBeDone?: boolean;
    /**
     * All that decides the outcome and that the edit doesn't tell, such as which entry of the record it is about: the same once
     * more is no wish. With a function as `edit` each press is a wish of its own, unless this is given.
     */
    wish?: unknown;
  };

export type Change<Item = any, Body = Plain> = PlainChange<Body> | GuardedChange<Item, Body> | EditedChange<Item>;
/** Its body only names what is taken away. */
export type Removal<Item = any> = Change<Item, { body?: unknown }>;

/** What is added. Its request may be made out of what others write, too: then the look needs a `wish`. */
export type Addition = RequestOptions & Partial<Pick<Common, 'record'>>;
export type EditedAddition<Item> = Pick<Common, 'url' | 'record'> & Edited<Item>;

/** How the server is asked whether something is there that was added without an answer. */
export type Look<Answer, Mark = unknown> = {
  /** Gives what the lost answer would have given, or nothing when it isn't there. */
  find$: (mark: Mark) => Observable<Answer | undefined>;
  /**
   * What tells it from others that are like it, in a form that can be stored: the ids of those that were there before, or the
   * time of the press. Later tries look with that of the first one, too.
   */
  mark?: Mark;
  /** Tells this wish from others: the request's body, unless something in that differs from press to press. */
  wish?: unknown;
  /** For what is added on the screen that shows it: does it by now? Then the next wish is no repeat, but for one more. */
  isShown?: (mark: Mark) => boolean;
  /**
   * Is it looked for first? Given by whatever keeps what it adds until that has arrived, such as a thread its messages: it
   * knows by itself what was sent before, on every screen and for as long as it takes.
   */
  mayBeThere?: boolean;
};

declare const noted: unique symbol;
/** Says that a payment lies on the device before it is sent. */
export type Noted = { [noted]: true };

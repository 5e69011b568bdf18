import { isInherited } from '@/core/links/isInherited';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';

/** The parameters after the "?" of a link. They aren't decoded. */
export type LinkQuery = Record<string, string | undefined>;

const { DAILYWORKOUT_OPEN, LOGIN, MSG_OPEN } = PUSH_ACTIONS;

/** The words that an id can follow in a link's path, such as "workout" in "quillmoor://workout/12". */
const keywords = new Map<string, { action?: string; id: string }>([
  ['workout', { action: DAILYWORKOUT_OPEN, id: 'dailyWorkoutID' }],
  ['message', { action: MSG_OPEN, id: 'threadID' }],
  ['group', { action: MSG_OPEN, id: 'userGroupID' }],
  ['login', { action: LOGIN, id: 'loginToken' }],
  ['user', { id: 'userID' }],
]);

const parseQuery = (text: string): LinkQuery =>
  Object.fromEntries(
    text.split('&').map((pair): [string, string | undefined] => {
      const [name, value] = pair.split('=');
      return [name, value && isInherited(value) ? undefined : value];
    }),
  );

const parsePath = (path: string) => {
  const record: LinkQuery = {};
  const segments = path.split('/');
  for (let at = 0; at < segments.length; at++) {
    const keyword = keywords.get(segments[at].toLowerCase());
    if (!keyword) continue;
    if (keyword.action) record.action = keyword.action;
    if (segments[at + 1]) record[keyword.id] = segments[++at];
  }
  return record;
};

/** Parses the links that aren't in `linkLists.ts`. The result contains the same data as a push notification. */
export const UriParser = {
  parseQuery,
  parse(link: string): LinkQuery {
    const rest = /quillmoor:\/{2,}\??(.*)/s.exec(link)?.[1] ?? '';
    if (rest.includes('=')) return parseQuery(rest);
    return rest.includes('/') ? parsePath(rest) : {};
  },
};

/** Splits a link into its base, which says what to open, and its parameters. */
export const splitLink = (link: string): { base: string; query: LinkQuery } => {
  const [, base = '', query] = /^([^:/?#]+:\/\/[^/?#]*)[^?#]*(?:\?([^#]*))?/.exec(link) ?? [];
  return { base, query: query ? parseQuery(query) : {} };
};

declare module '@/core/store/state' {
  interface Services {
    UriParser: typeof UriParser;
  }
}

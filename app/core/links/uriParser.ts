import { isInherited } from '@/core/links/isInherited';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';

/** What follows the "?" of a link, as it stands there: nothing is decoded. */
export type LinkQuery = Record<string, string | undefined>;

const { DAILYWORKOUT_OPEN, LOGIN, MSG_OPEN } = PUSH_ACTIONS;

/** What a link can name in its path, each followed by its id: "quillmoor://workout/12". */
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

/** Reads links that aren't known by heart into the record that a push notification would carry. */
export const UriParser = {
  parseQuery,
  parse(link: string): LinkQuery {
    const rest = /quillmoor:\/{2,}\??(.*)/s.exec(link)?.[1] ?? '';
    if (rest.includes('=')) return parseQuery(rest);
    return rest.includes('/') ? parsePath(rest) : {};
  },
};

/** The part of a link that says what it is about, and what else it tells. */
export const splitLink = (link: string): { base: string; query: LinkQuery } => {
  const [, base = '', query] = /^([^:/?#]+:\/\/[^/?#]*)[^?#]*(?:\?([^#]*))?/.exec(link) ?? [];
  return { base, query: query ? parseQuery(query) : {} };
};

declare module '@/core/store/state' {
  interface Services {
    UriParser: typeof UriParser;
  }
}

/*
 * Checks how a link becomes data: `UriParser.parse` makes one flat record of a path or a query,
 * and `splitLink` keeps the base apart from the parameters.
 */
import { splitLink, UriParser } from '@/core/links/uriParser';

// An "=" anywhere makes the whole rest a query, so "workout/123" ends up in a parameter's name.
// With neither "=" nor "/", the result is empty.
test.each([
  ['quillmoor://workout/123', { action: 'dailyWorkout.open', dailyWorkoutID: '123' }],
  ['quillmoor://Message/9', { action: 'msg.open', threadID: '9' }],
  ['quillmoor://group/5', { action: 'msg.open', userGroupID: '5' }],
  ['quillmoor://workout/12/user/7', { action: 'dailyWorkout.open', dailyWorkoutID: '12', userID: '7' }],
  ['quillmoor://message/', { action: 'msg.open' }],
  ['quillmoor://message', {}],
  ['quillmoor:///?action=login&loginToken=a%2Fb', { action: 'login', loginToken: 'a%2Fb' }],
  ['quillmoor://workout/123?from=mail', { 'workout/123?from': 'mail' }],
  ['quillmoor://', {}],
  ['https://example.com/workout/1', {}],
])('parses %s into the data of a push notification', (link, record) => {
  expect(UriParser.parse(link)).toEqual(record);
});

// The base ends at the first "/", "?" or "#" after "://", so "/rewards" is in neither part.
test.each([
  ['quillmoor://widget.meal.open', 'quillmoor://widget.meal.open', {}],
  [
    'quillmoor://widget.calendar_item.open?id=7&type=fms',
    'quillmoor://widget.calendar_item.open',
    { id: '7', type: 'fms' },
  ],
  ['quillmoor://perkville/rewards?code=1#top', 'quillmoor://perkville', { code: '1' }],
  ['not a link', '', {}],
])('splits %s into base and query', (link, base, query) => {
  expect(splitLink(link)).toEqual({ base, query });
});

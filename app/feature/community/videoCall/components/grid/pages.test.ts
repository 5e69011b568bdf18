import { formatParticipantsToGridData } from '@/feature/community/videoCall/components/grid/pages';

const track = (enabled: boolean) => ({ enabled, trackSid: 'T' });

test.each([
  ['the organizer sees one client large', '5', ['a'], false, [['a']], [true]],
  [
    'the organizer sees six clients, those on camera first',
    '5',
    ['a', 'b', 'c', 'd', 'e', 'f'],
    false,
    [
      ['b', 'f', 'a', 'c'],
      ['d', 'e'],
    ],
    [false, false],
  ],
  ['a client sees the organizer first and alone', 'o', ['a', 'o', 'b'], false, [['o'], ['b', 'a']], [true, false]],
  ['a client is told that the organizer is missing', '5', ['a'], true, [[], ['a']], [true, false]],
  ['nobody is there', '5', [], false, [], []],
])('the pages of a call: %s', (_who, organizerID, sids, isOrganizerLeft, people, large) => {
  const pages = formatParticipantsToGridData({
    remoteParticipants: Object.fromEntries(sids.map((sid) => [sid, { sid, identity: sid }])),
    videoTracks: { a: track(false), b: track(true), f: track(true) },
    organizerID,
    isOrganizerLeft,
  });
  expect(pages.map(({ participantIDs }) => participantIDs)).toEqual(people);
  expect(pages.map(({ fullScreen }) => fullScreen)).toEqual(large);
});

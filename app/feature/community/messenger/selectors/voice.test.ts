import { stateOf } from '@/common/testing/people';
import { showVoiceMessages } from '@/feature/community/messenger/selectors/voice';

const GROUP = 8;
const stateWith = (key: Parameters<typeof stateOf>[0], clientCanPostVoiceMessage?: boolean): any => ({
  ...stateOf(key),
  messengerV4: { threads: { threads: { [GROUP]: { threadID: GROUP, threadType: 'userGroupThread' } } } },
  userGroups: {
    data: [
      {
        id: 3,
        threadID: GROUP,
        ...(clientCanPostVoiceMessage !== undefined && {
          permission: { voiceMessagePermissions: { clientCanPostVoiceMessage } },
        }),
      },
    ],
  },
});

test.each([
  ['trainer', undefined, undefined, true],
  ['trainer', GROUP, false, true],
  ['fullClient', undefined, undefined, false],
  ['fullClient', 7, undefined, true],
  ['fullClient', GROUP, undefined, false],
  ['fullClient', GROUP, true, true],
  // The parent company's clubs don't offer voice messages.
  ['clubClient', 7, undefined, false],
] as const)('%s in thread %s (voice messages allowed for clients: %s): %s', (key, threadId, isAllowed, expected) => {
  expect(showVoiceMessages(threadId)(stateWith(key, isAllowed))).toBe(expected);
});

/*
 * Tests the menu's options, the dialogs before leaving or stepping down, and the list with its
 * delayed menu. The first two tests call the functions directly with tables of cases. The others
 * render the list with a mocked action sheet and fake timers. They share the members, the group
 * and the mocked actions below, so recorded calls are cleared before each test.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { UserPermission } from '@/common/user/types';
import { buildMemberMenu, type MemberActions } from '@/feature/community/groups/components/members/buildMemberMenu';
import { GroupViewMembers } from '@/feature/community/groups/components/members/GroupViewMembers';
import {
  leaveGroupDialogs,
  removeYourselfAdminDialogs,
} from '@/feature/community/groups/components/members/memberDialogs';
import type { GroupMember } from '@/feature/community/groups/components/members/types';
import { alert } from '@/platform/alert/alert';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { ActionSheetContext } from '@/ui/sheets/action/ActionSheetProvider';

const me: GroupMember = { id: 1, firstName: 'Tara', lastName: 'Voss', admin: true, type: 'trainer' };
const owner: GroupMember = { id: 2, firstName: 'Owen', admin: true, type: 'trainer', role: 'owner' };
const trainer: GroupMember = { id: 3, firstName: 'Jo', type: 'trainer' };
const client: GroupMember = { id: 4, firstName: 'Ben', lastName: 'Okafor', client: true, type: 'client' };

const actions: jest.Mocked<MemberActions> = {
  sendMessage: jest.fn(),
  openProfile: jest.fn(),
  openOwnProfile: jest.fn(),
  setUserRole: jest.fn(),
  deleteUser: jest.fn(),
  deleteGroup: jest.fn(),
};
beforeEach(() => jest.clearAllMocks());

/**
 * The members aren't in the order in which the list shows them, so the test of the order fails
 * without sorting.
 */
const group = { name: 'Early birds', userList: [client, trainer, me, owner], userID: 1, isLeader: true };
const everything = { messageUser: true, manageUser: true };

// Options in parentheses are expected to be disabled, and hidden ones are left out. The client's
// row passes an empty permission, which disables both the message and the profile.
test.each([
  ['oneself', me, everything, true, ['View Profile', 'Remove Yourself as Leader', 'Leave Group']],
  ['the owner', owner, everything, true, ['Send Message', '(Remove as Leader)', 'Remove From Group']],
  ['a trainer', trainer, everything, true, ['Send Message', 'Make Leader', 'Remove From Group']],
  ['a trainer, for no leader', trainer, everything, false, ['Send Message']],
  ['a client', client, {}, true, ['(Send Message)', '(View Profile)', 'Remove From Group']],
])(
  'the menu for %s only offers actions that the user may take',
  (_who, member, permission: UserPermission, isLeader, options) => {
    const menu = buildMemberMenu(member, permission, { ...group, isLeader }, actions);
    const read = menu.filter(({ hide }) => !hide).map(({ option, disable }) => (disable ? `(${option})` : option));
    expect(read).toEqual([...options, 'Cancel']);
  },
);

// The three numbers count the calls of deleteGroup, deleteUser and setUserRole after both dialogs
// are confirmed. The last member has a 2 because leaving and stepping down both delete the group.
// The plain member may go although no leader remains, because somebody who isn't a leader can't be
// the last one.
test.each([
  ['the last member', [me], 'Leave and delete group?', 'Remove and delete group?', [2, 0, 0]],
  ['the last leader', [me, client], 'Unable to leave group', 'Remove yourself as leader', [0, 0, 0]],
  ['a plain member', [{ ...me, admin: false }, client], 'Leave group?', 'Remove yourself as leader?', [0, 1, 1]],
  ['one of several leaders', [me, owner], 'Leave group?', 'Remove yourself as leader?', [0, 1, 1]],
])(
  '%s gets the right question before leaving the group or stepping down',
  (_who, userList, leaving, steppingDown, called) => {
    const show = jest.spyOn(alert, 'show').mockReturnValue(undefined);
    const membership = { ...actions, userList, userId: 1, name: 'Early birds' };
    leaveGroupDialogs(membership);
    removeYourselfAdminDialogs(membership);
    expect(show.mock.calls.map(([content]) => content.title)).toEqual([leaving, steppingDown]);
    // Presses the second button, which confirms. A refusing dialog has a single button, so nothing
    // runs for it.
    for (const [{ buttons }] of show.mock.calls) buttons?.[1]?.onPress?.();
    const { deleteGroup, deleteUser, setUserRole } = actions;
    expect([deleteGroup, deleteUser, setUserRole].map(({ mock }) => mock.calls.length)).toEqual(called);
  },
);

describe('the list of members', () => {
  const show = jest.fn();
  const checkPermission = jest.fn();
  const draw = (permissions: Record<number, UserPermission>, isTrainer = true) => (
    <ActionSheetContext value={{ showActionSheetWithOptions: show }}>
      <GroupViewMembers
        actions={actions}
        checkPermission={checkPermission}
        group={group}
        isTrainer={isTrainer}
        permissions={permissions}
      />
    </ActionSheetContext>
  );
  const wait = (time: number) => act(() => jest.advanceTimersByTime(time));
  // The menu's pause uses both setTimeout and Date.now, and fake timers move the two together.
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('after several quick taps, the last one opens a menu once the permission is known', () => {
    renderIn(draw({}));
    fireEvent.press(screen.getByText('Jo'));
    wait(200);
    fireEvent.press(screen.getByText('Ben Okafor'));
    // Ben was tapped at 200 ms, so his pause ends at 450 ms. This stops 1 ms before that.
    wait(249);
    expect(checkPermission).not.toHaveBeenCalled();
    wait(1);
    // The permission was requested once, for Ben's id 4, so Jo's earlier tap was dropped. The menu
    // still waits for the answer.
    expect([checkPermission.mock.calls, show.mock.calls.length]).toEqual([[[4]], 0]);
    screen.rerender(draw({ 4: everything }));
    // A new object with the same content must not open a second menu. The hook's effect depends on
    // whether the permission is known, not on the object.
    screen.rerender(draw({ 4: { ...everything } }));
    expect(show).toHaveBeenCalledTimes(1);
    expect(show.mock.lastCall[0].title).toBe('Ben Okafor');

    // If the user keeps tapping, the menu opens after one second at the latest.
    act(() => show.mock.lastCall[2]());
    // Taps come at 0, 200, 400, 600, 800 and 1000 ms. The tap at 800 ms waits for the remaining
    // 200 ms instead of 250, so the menu opens at 1000 ms. The sixth tap starts a new pause, which
    // is still running when the loop ends, so there is one more menu and not two.
    for (let taps = 0; taps < 6; taps++) {
      fireEvent.press(screen.getByText('Ben Okafor'));
      wait(200);
    }
    expect(show).toHaveBeenCalledTimes(2);
  });

  test('leaders are listed first, and a search finds parts of names', () => {
    renderIn(draw({}, false));
    const names = () => screen.queryAllByText(/^(Tara|Owen|Jo|Ben)/).map(({ props }) => props.children);
    expect(names()).toEqual(['Tara Voss', 'Owen', 'Jo', 'Ben Okafor']);
    // The user isn't a trainer here, so the row is disabled. Nothing is requested even after 300
    // ms, which is longer than the pause.
    fireEvent.press(screen.getByText('Jo'));
    wait(300);
    expect(checkPermission).not.toHaveBeenCalled();
    const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Search members'), text);
    search(' Oka ');
    expect(names()).toEqual(['Ben Okafor']);
    search('nobody');
    screen.getByText('No results found');
  });
});

import { useEffect, useEffectEvent, useState } from 'react';
import type { UserPermission } from '@/common/user/types';
import {
  buildMemberMenu,
  type Group,
  type MemberActions,
} from '@/feature/community/groups/components/members/buildMemberMenu';
import { getMemberName } from '@/feature/community/groups/components/members/members';
import type { GroupMember } from '@/feature/community/groups/components/members/types';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

/** How long the menu waits for another tap, in milliseconds. Only the last one of several quick taps opens a menu. */
const PAUSE = 250;
/** The menu opens at the latest this many milliseconds after the first tap, even if the user goes on tapping. */
const LONGEST_PAUSE = 1000;

/**
 * Opens the menu of the pressed member once the user's permissions for this member are known. Returns the function to call on a
 * press.
 */
export const useMemberMenu = (
  group: Group,
  permissions: Readonly<Record<number, UserPermission | undefined>>,
  checkPermission: (userID: number) => void,
  actions: MemberActions,
) => {
  const showActionSheet = useActionSheet();
  const [taps, setTaps] = useState<{ member: GroupMember; start: number }>();
  const [member, setMember] = useState<GroupMember>();

  const prepare = useEffectEvent((pressed: GroupMember) => {
    if (!permissions[pressed.id]) checkPermission(pressed.id);
    setTaps(undefined);
    setMember(pressed);
  });
  useEffect(() => {
    if (!taps) return;
    const wait = Math.min(PAUSE, taps.start + LONGEST_PAUSE - Date.now());
    const timer = setTimeout(() => prepare(taps.member), wait);
    return () => clearTimeout(timer);
  }, [taps]);

  const openMenu = useEffectEvent((chosen: GroupMember) => {
    const options = buildMemberMenu(chosen, permissions[chosen.id] ?? {}, group, actions).map((option) => ({
      ...option,
      action: (index: number) => {
        setMember(undefined);
        option.action?.(index);
      },
    }));
    buildActionSheet(options, showActionSheet, getMemberName(chosen))();
  });
  const isKnown = member !== undefined && permissions[member.id] !== undefined;
  useEffect(() => {
    if (member && isKnown) openMenu(member);
  }, [member, isKnown]);

  return (pressed: GroupMember) => setTaps((last) => ({ member: pressed, start: last?.start ?? Date.now() }));
};

/*
 * Fills the lobby message for denied permissions with two ways on: a link that opens the settings,
 * and a button that calls `askAgain`. The parent owns the permission request and decides when this
 * view goes away.
 */
import { strings } from '@/core/strings/strings';
import { LobbyMessage } from '@/feature/community/videoCall/components/afterCall/LobbyMessage';
import { LOBBY_STATE } from '@/feature/community/videoCall/types';
import { openSettings } from '@/platform/permissions/permissions';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { linkOnDark } from '@/ui/buttons/linkColors';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

/**
 * Read once when the module loads, so both labels stay the same afterwards.
 */
const { managePermission, button } = strings.videoCall.lobby.permissionDenied;

/** Shown if the user has denied access to the camera or the microphone. */
export const PermissionDenied = ({ askAgain }: { askAgain: () => void }) => (
  <LobbyMessage state={LOBBY_STATE.PERMISSION_DENIED}>
    <LinkButton linkColors={linkOnDark} onPress={() => openSettings()} text={managePermission} />
    <PrimaryButton onPress={askAgain} text={button} />
  </LobbyMessage>
);

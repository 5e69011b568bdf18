import { useState } from 'react';
import { Keyboard } from 'react-native';
import { strings } from '@/core/strings/strings';
import { ComposerIcon } from '@/feature/community/messenger/components/composer/ComposerIcon';
import { cameraContext } from '@/feature/community/messenger/components/thread/contexts';
import { requestCameraVideoPermissions } from '@/ui/camera/requestCameraPermission';
import { useSetContextValue } from '@/ui/kit/contextValue/useContextValue';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { messengerImages } from '@/ui/video/images';

/** Opens the camera on top of the conversation. */
export const CameraButton = ({ disabled }: { disabled?: boolean }) => {
  const setCamera = useSetContextValue(cameraContext);
  /** While the system asks for permission to use the camera, a second press would ask again. */
  const [isAsking, setAsking] = useState(false);
  const open = async () => {
    Keyboard.dismiss();
    setAsking(true);
    await requestCameraVideoPermissions(() => setCamera({ cameraVisible: true }));
    setAsking(false);
  };
  return (
    <ComposerIcon
      disabled={disabled || isAsking}
      label={strings.messenger.composerButtons.camera}
      onPress={open}
      source={messengerImages.camera}
      testID={TEST_ID.MESSENGER.COMPOSER.CAMERA}
    />
  );
};

import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { closeScreen } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { UPLOAD_LIMITS } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { addAttachmentFile } from '@/feature/people/attachments/actions';
import { alert } from '@/platform/alert/alert';
import { files } from '@/platform/files/files';
import { CameraControlsWithHooks } from '@/ui/camera/controls/CameraControlsWithHooks';
import { CONTROLS_MEDIA_TYPE } from '@/ui/camera/controls/types';
import { PhotoPreview } from '@/ui/camera/PhotoPreview';
import { requestCameraPermission } from '@/ui/camera/requestCameraPermission';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';

const { errorOnFilePath, limit, photoDialog, tooLarge } = strings.attachment;
const { ATTACHMENTS } = UPLOAD_LIMITS.SIZE;

const mimeTypes: Record<string, string> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  heic: 'image/heic',
};
const getContentType = (uri: string) => mimeTypes[uri.split('.').pop()?.toLowerCase() ?? ''];
/** The extension comes from the MIME type, so a ".jpg" file becomes a ".jpeg" file. */
const getFileName = (name: string, contentType?: string) =>
  contentType ? `${name}.${contentType.split('/')[1]}` : name;

/** The current photo. `null` after the user has pressed "retake". */
type Held = { uri?: string | null };

/** Takes a photo, or shows the chosen one, asks for its name and adds it to a client's files. */
export const AttachmentPhotoDialog = ({ route: { key, params } }: ScreenProps<'AttachmentPhotoDialog'>) => {
  const { id: attachTo, uri: chosen } = params;
  const dispatch = useDispatch();
  const userID = useAppSelector((state) => User.id(state, true));
  const [{ uri }, hold] = useWorkflow<Held>('attachmentPhoto', String(attachTo), { uri: chosen });
  const [isSaving, setSaving] = useState(false);
  // Close exactly this screen. The user may have opened another one from a notification before entering the name.
  const close = () => dispatch(closeScreen(key));
  const isKept = Boolean(uri) && !isSaving;
  const leaveForm = useUnsaved(() => isKept);
  const leave = () => leaveForm(close);
  useWayOut(leave, isKept);

  const save = async (photo: string, name: string) => {
    Keyboard.dismiss();
    setSaving(true);
    try {
      const size = await files.size(photo);
      if (!size) throw new Error('The photo is gone');
      if (size > ATTACHMENTS * 1_000_000) {
        alert.show({ title: tooLarge, message: limit(ATTACHMENTS) });
        return setSaving(false);
      }
      const contentType = getContentType(photo);
      const fileName = getFileName(name.trim(), contentType);
      dispatch(addAttachmentFile({ attachTo, uri: photo, fileName, contentType, userID }));
      close();
    } catch {
      // The photo can't be read. The system may have deleted it to free storage.
      setSaving(false);
      alert.show({ title: errorOnFilePath });
    }
  };
  const retake = () => requestCameraPermission(() => hold({ uri: null }));
  const askForName = (photo: string) =>
    alertPrompt.prompt(photoDialog.title, photoDialog.description, [
      { text: photoDialog.cancel, onPress: leave },
      { text: photoDialog.save, style: 'cancel', disableAble: true, onPress: (name) => save(photo, name) },
    ]);

  return (
    <View style={styles.screen}>
      {uri ? (
        <PhotoPreview onCancel={leave} onPick={() => askForName(uri)} onRetake={retake} uri={uri} />
      ) : (
        <CameraControlsWithHooks
          mediaType={CONTROLS_MEDIA_TYPE.PHOTO}
          onCancel={close}
          onFinish={(photo) => hold({ uri: photo.uri })}
        />
      )}
      <FullScreenLoader inProgress={isSaving} type={FullScreenLoader.Type.Media} />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.black } });

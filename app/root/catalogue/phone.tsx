import { Portal } from '@gorhom/portal';
import { type RefObject, useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { firstValueFrom, lastValueFrom } from 'rxjs';
import * as User from '@/common/user/selectors';
import { UploadVideoService } from '@/core/files/videoUploadService';
import { urlScheme } from '@/core/server/endpoints';
import { reach } from '@/core/server/reach';
import { requestService } from '@/core/server/requestServices';
import { Ws } from '@/core/socket/socket';
import { useAppSelector } from '@/core/store/select';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { displayPush } from '@/feature/notifications/pushes/displayPush';
import type { Photo } from '@/platform/camera/types';
import { pickDocument } from '@/platform/documentPicker/documentPicker';
import { cachePath, files } from '@/platform/files/files';
import { useFileAddress } from '@/platform/files/useFileAddress';
import { openFile } from '@/platform/fileViewer/fileViewer';
import { composeMail } from '@/platform/mail/mail';
import { notifications } from '@/platform/notifications/notifications';
import { push } from '@/platform/notifications/push';
import { permissions } from '@/platform/permissions/permissions';
import { PERMISSION_LIST } from '@/platform/permissions/types';
import { launchImageLibrary, PHOTO_OPTIONS } from '@/platform/photoLibrary/photoLibrary';
import { openSound } from '@/platform/sound/sound';
import { voiceRecorder } from '@/platform/sound/voiceRecorder';
import { stillOf } from '@/platform/video/stillOf';
import { captureView } from '@/platform/viewCapture/captureView';
import { WatchBridge } from '@/platform/watch/watch';
import { services } from '@/root/services';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ImageCropper } from '@/ui/camera/ImageCropper';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { Sp } from '@/ui/text/Typography';
import { Places } from './places';

/** Buttons that run functions, and the results below them. */
const useTrials = (trials: Record<string, () => unknown>) => {
  const [lines, setLines] = useState<string[]>([]);
  const addLine = (line: unknown) => setLines((before) => [...before, String(line)].slice(-6));
  const view = (
    <View style={styles.column}>
      <View style={styles.row}>
        {Object.entries(trials).map(([name, run]) => (
          <LinkButton key={name} onPress={() => Promise.resolve(run()).catch(addLine)} text={name} />
        ))}
      </View>
      <Sp>{lines.join('\n')}</Sp>
    </View>
  );
  return { addLine, view };
};

const MESSAGE = 'message';

const Pushes = () => {
  const { addLine, view } = useTrials({
    'Show a notification': () =>
      notifications.show({ id: '1', title: 'Tara', body: 'See you at six?', data: { thread: 7 }, category: MESSAGE }),
    'Set the badge': () => notifications.setBadgeCount(3).then(() => addLine('The badge is set')),
  });
  const hear = useRef(addLine);
  useEffect(() => {
    notifications.setQuickActions(MESSAGE, [
      { id: 'like', title: '👍' },
      { id: 'reply', title: 'Reply', placeholder: 'Message' },
    ]);
    push.listen({
      onToken: (token) => hear.current(`Token: ${token}`),
      onPush: (received, isInFront) => {
        hear.current(`Push ${isInFront ? 'in front' : 'in the background'}: ${received.data.action}`);
        return displayPush(received, services.fileService);
      },
      onPress: ({ action = 'open', text = '', data }) =>
        hear.current(`Pressed: ${action} ${text} ${JSON.stringify(data)}`),
    });
    permissions[PERMISSION_LIST.NOTIFICATION]
      ?.request()
      .then(push.getToken)
      .then((token) => hear.current(`Token: ${token}`), hear.current);
  }, []);
  return view;
};

const Voice = () => {
  const [recording, setRecording] = useState<string>();
  const { addLine, view } = useTrials({
    'Play a clip': () =>
      openSound(require('@/assets/sounds/timer.wav')).play((isComplete) => addLine(`Clip: ${isComplete}`)),
    Record: async () => {
      await permissions[PERMISSION_LIST.MICROPHONE]?.request();
      let isHeard = false;
      return voiceRecorder.start(({ position, level }) => {
        if (!isHeard && level > -60) addLine(`Heard after ${position} ms`);
        isHeard ||= level > -60;
      });
    },
    Stop: async () => {
      const { uri } = await voiceRecorder.stop();
      setRecording(uri);
      addLine(`Recorded ${uri}`);
    },
    'Play the recording': async () => {
      if (!recording) return addLine('Nothing is recorded');
      const sound = openSound(recording);
      await sound.load();
      sound.onProgress(({ position, duration }) => position === duration && addLine(`Played ${duration} ms`));
      sound.play();
    },
  });
  return view;
};

const Socket = () => {
  const accessToken = useAppSelector(User.accessToken);
  const { addLine, view } = useTrials({
    // Shows the socket's events on this page, until the app sets its own listener again.
    Listen: () => Ws.connect({ accessToken, uuid: 'browser', onMessage: (event) => addLine(JSON.stringify(event)) }),
    Type: () => Ws.send({ type: 'msg.typing', threadID: 5001 }),
  });
  useEffect(() => Ws.close, []);
  return view;
};

const Watch = () => {
  const { addLine, view } = useTrials({
    'Start a workout': async () => {
      const workout = { id: 1, activityTitle: 'Leg day', hkWorkoutType: 11, type: 'workoutRegular', timestamp: 5 };
      WatchBridge.setEnable(true);
      const { isSuccess } = await WatchBridge.sendStart(workout);
      WatchBridge.sendTimeSync(5, 0);
      addLine(isSuccess ? 'The watch follows' : 'No watch follows');
    },
  });
  const hear = useRef(addLine);
  useEffect(() => {
    const hearing = WatchBridge.addListener('watchEvent', ({ type, message }) =>
      hear.current(`${type} ${JSON.stringify(message)}`),
    );
    return hearing.remove;
  }, []);
  return view;
};

const video = () => reach(`${urlScheme.host}/media/jumpingJacks.mp4`);
const uploads = new UploadVideoService(requestService);

const Taken = ({ photo }: { photo: Photo }) => {
  const address = useFileAddress(photo.uri);
  return (
    address && <Image source={{ uri: address }} style={[styles.photo, { aspectRatio: photo.width / photo.height }]} />
  );
};

const Files = () => {
  const page = useRef<View>(null);
  const [photo, setPhoto] = useState<Photo>();
  const [isCropping, setCropping] = useState(false);
  const { addLine, view } = useTrials({
    'Pick a document': async () => {
      const document = await pickDocument(['application/pdf', 'text/plain']);
      addLine(document ? `${document.name}, ${document.type}, ${document.size} bytes` : 'No document');
      if (document) await openFile(document.path, document.name);
    },
    'Pick a photo': async () => {
      const { data } = await launchImageLibrary(PHOTO_OPTIONS);
      if (data) show(data);
    },
    'Crop it': () => setCropping(true),
    'Still of a video': async () => show(await stillOf(video())),
    'Upload a video': async () => {
      const to = `${cachePath}/jumpingJacks.mp4`;
      await lastValueFrom(files.download$({ url: video(), to }));
      const { id, uploadUrl } = await firstValueFrom(uploads.getVideoUploadUrl$(1, 'exerciseVideo'));
      await lastValueFrom(uploads.uploadVideo$({ path: to }, uploadUrl, uploadProgress));
      await firstValueFrom(uploads.finishVideoUpload$(id));
      addLine('The server has the video');
    },
    'Mail a picture of this page': async () => {
      const taken = await captureView(page as RefObject<View>);
      show(taken);
      await composeMail({ subject: 'My page', body: 'Look!', attachments: [taken.path] });
    },
  });
  const show = (taken: Photo) => {
    setPhoto(taken);
    addLine(`${taken.width} × ${taken.height}, ${taken.size > 0 ? 'JPEG' : 'empty'}`);
  };
  return (
    <View ref={page} style={styles.page}>
      {view}
      {photo && <Taken photo={photo} />}
      {photo && isCropping && (
        <Portal>
          <ImageCropper
            onCancel={() => setCropping(false)}
            onCrop={(cropped) => {
              setCropping(false);
              show(cropped);
            }}
            side={1200}
            uri={photo.uri}
          />
        </Portal>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { backgroundColor: '#FFFFFF' },
  column: { gap: 8, paddingHorizontal: 16 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  photo: { width: 200 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Pushes and notifications', Component: Pushes },
  { title: 'Clips and voice messages', Component: Voice },
  { title: 'What others do', Component: Socket },
  { title: 'The watch', Component: Watch },
  { title: 'Documents, pictures and mails', Component: Files },
  { title: 'Maps', Component: Places },
];

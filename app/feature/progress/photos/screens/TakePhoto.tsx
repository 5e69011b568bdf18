import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { closeScreen, navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { updateWorkflowState } from '@/common/workflow/actions';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { cancelPhotoUpload, photoDontShowInstruction, uploadPhoto } from '@/feature/progress/photos/actions';
import { PhotoCamera } from '@/feature/progress/photos/components/camera/PhotoCamera';
import { Instructions } from '@/feature/progress/photos/components/takePhoto/Instructions';
import { PosePage } from '@/feature/progress/photos/components/takePhoto/PosePage';
import { UploadPage } from '@/feature/progress/photos/components/takePhoto/UploadPage';
import { pickImage } from '@/feature/progress/photos/images';
import { getUpload } from '@/feature/progress/photos/selectors';
import { type PhotoToUpload, Pose, type PoseName, poses } from '@/feature/progress/photos/types';
import { choosePhoto } from '@/ui/camera/choosePhoto';
import { requestCameraPermission } from '@/ui/camera/requestCameraPermission';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

type Step = 'instructions' | PoseName | 'upload';
type Photos = Partial<Record<PoseName, PhotoToUpload['fileInfo']>>;
type Held = {
  step: Step;
  photos: Photos;
  /** True if the user has agreed to replace the day's photos, or if there were none when the upload began. */
  mayReplace?: boolean;
};

/** Guides the user through the photos of a day, then uploads them. Each photo can be skipped. */
export const TakePhoto = ({ route: { key: screen, params } }: ScreenProps<'TakePhoto'>) => {
  const { userID, date, pose: onlyPose, singlePose = false } = params;
  const dispatch = useDispatch();
  const { appBar } = useTheme();
  const sex = useAppSelector((state) => User.profileById(state, userID)?.sex);
  const hideInstruction = useAppSelector(({ photos }) => photos.dontShowInstruction);
  const upload = useAppSelector((state) => getUpload(state, userID, date));
  const steps: Step[] = singlePose && onlyPose ? [onlyPose] : ['instructions', ...poses];
  const [start] = useState<Held>(() => {
    if (upload) return { step: 'upload', photos: {} };
    return { step: onlyPose ?? (hideInstruction ? 'front' : 'instructions'), photos: {} };
  });
  const [held, hold, key] = useWorkflow('takePhoto', `${userID}_${date}`, start);
  const { step, photos, mayReplace = params.mayReplace } = held;
  const [isSent, setSent] = useState(upload !== undefined);
  const [isCameraOpen, setCameraOpen] = useState(false);

  const close = () => dispatch(navigateBack());
  const seriesOf = (taken: Photos) =>
    poses.flatMap((pose) => {
      const fileInfo = taken[pose];
      return fileInfo ? [{ pose: Pose[pose], fileInfo }] : [];
    });
  const send = useEffectEvent(() => {
    dispatch(uploadPhoto(userID, date, seriesOf(photos), mayReplace));
    setSent(true);
  });
  // After a kill of the app during the upload, this screen is restored at the same step and uploads the photos again.
  useEffect(() => {
    if (step !== 'upload' || upload) return;
    // The upload is complete or was cancelled, so close this screen. Use its key, because another screen may be in front.
    if (isSent) dispatch(closeScreen(screen));
    else send();
  }, [dispatch, isSent, screen, step, upload]);
  // After a kill of the app during the upload, the day may already have some of these photos. Don't ask whether to replace them.
  const hasBegun = upload !== undefined && upload.progress > 0 && Object.keys(photos).length > 0;
  useEffect(() => {
    if (hasBegun) hold({ mayReplace: true });
  }, [hasBegun, hold]);

  const next = steps[steps.indexOf(step) + 1] ?? 'upload';
  const goOn = (taken: Photos = photos) => {
    setCameraOpen(false);
    if (next === 'upload' && seriesOf(taken).length === 0) return close();
    hold({ step: next, photos: taken });
  };
  const hasFailed = upload?.retryAction !== undefined;
  const leave = useUnsaved(() => (step === 'upload' ? hasFailed : Object.keys(photos).length > 0), {
    ask: (goOn) => showDiscardAlert(goOn, hasFailed ? strings.photos.uploadDiscardMessage : undefined),
    onLeave: () => hasFailed && dispatch(cancelPhotoUpload(userID, date)),
  });
  const goBack = () => {
    const previous = steps[steps.indexOf(step) - 1];
    if (previous) hold({ step: previous });
    else leave(close);
  };
  const onHardwareBack = () => {
    if (step !== 'upload') goBack();
    return true;
  };

  const drawStep = () => {
    if (step === 'upload') return upload && <UploadPage upload={upload} />;
    if (step === 'instructions') {
      const startForGood = () => {
        dispatch(photoDontShowInstruction(true));
        goOn();
      };
      return <Instructions onStart={() => goOn()} onStartForGood={startForGood} />;
    }
    const pick = async () => {
      const picked = await choosePhoto((photo) =>
        updateWorkflowState({ step: next, photos: { ...photos, [step]: photo } }, key),
      );
      if (picked) goOn({ ...photos, [step]: picked });
    };
    const { [step]: skipped, ...others } = photos;
    return (
      <PosePage
        image={pickImage(step, sex)}
        key={step}
        onPick={pick}
        onSkip={() => goOn(others)}
        onTake={() => requestCameraPermission(() => setCameraOpen(true))}
      />
    );
  };
  const titles: Record<Step, string> = {
    ...strings.photos.dialog,
    instructions: strings.photos.dialog.instrustion,
    upload: strings.photos.uploadHeaderTitle,
  };
  return (
    <View style={[styles.screen, { backgroundColor: appBar.backgroundColor }]}>
      <BackHardwareHandler onBack={onHardwareBack} />
      <Header
        {...buildHeaderProps({
          headerTitle: titles[step],
          headerLeft: step !== 'upload' && <BackButton close={step === steps[0]} onPress={goBack} />,
        })}
      />
      <Card>{drawStep()}</Card>
      <HideTalkingHead />
      {isCameraOpen && step !== 'instructions' && step !== 'upload' && (
        <PhotoCamera
          guide={pickImage(step, sex)}
          isFirst={!Object.keys(photos).length}
          onCancel={() => setCameraOpen(false)}
          onPick={(photo) => goOn({ ...photos, [step]: photo })}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });

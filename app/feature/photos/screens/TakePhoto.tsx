import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { photoDontShowInstruction, uploadPhoto } from '@/feature/photos/actions';
import { PhotoCamera } from '@/feature/photos/components/camera/PhotoCamera';
import { Instructions } from '@/feature/photos/components/takePhoto/Instructions';
import { PosePage } from '@/feature/photos/components/takePhoto/PosePage';
import { UploadPage } from '@/feature/photos/components/takePhoto/UploadPage';
import { pickImage } from '@/feature/photos/images';
import { getUpload } from '@/feature/photos/selectors';
import { type PhotoToUpload, Pose, type PoseName, poses } from '@/feature/photos/types';
import { alert } from '@/platform/alert/alert';
import { launchImageLibrary, PHOTO_OPTIONS } from '@/platform/photoLibrary/photoLibrary';
import { STATUS } from '@/platform/photoLibrary/types';
import { requestCameraPermission } from '@/ui/camera/requestCameraPermission';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

type Step = 'instructions' | PoseName | 'upload';
type Photos = Partial<Record<PoseName, PhotoToUpload['fileInfo']>>;

/** Leads through the photos of a day, each of which can be skipped, and sends them. */
export const TakePhoto = ({ route: { params } }: ScreenProps<'TakePhoto'>) => {
  const { userID, date, pose: onlyPose, singlePose = false } = params;
  const dispatch = useDispatch();
  const { appBar } = useTheme();
  const sex = useAppSelector((state) => User.profileById(state, userID)?.sex);
  const hideInstruction = useAppSelector(({ photos }) => photos.dontShowInstruction);
  const upload = useAppSelector((state) => getUpload(state, userID, date));
  const steps: Step[] = singlePose && onlyPose ? [onlyPose] : ['instructions', ...poses];
  const [step, setStep] = useState<Step>(() => {
    if (upload) return 'upload';
    return onlyPose ?? (hideInstruction ? 'front' : 'instructions');
  });
  const [photos, setPhotos] = useState<Photos>({});
  const [isCameraOpen, setCameraOpen] = useState(false);

  const close = () => dispatch(navigateBack());
  // It has arrived, or was given up.
  const isOver = step === 'upload' && !upload;
  useEffect(() => {
    if (isOver) dispatch(navigateBack());
  }, [dispatch, isOver]);

  const goOn = (taken: Photos = photos) => {
    setPhotos(taken);
    setCameraOpen(false);
    const next = steps[steps.indexOf(step) + 1];
    if (next) return setStep(next);
    const series = poses.flatMap((pose) => {
      const fileInfo = taken[pose];
      return fileInfo ? [{ pose: Pose[pose], fileInfo }] : [];
    });
    if (series.length === 0) return close();
    dispatch(uploadPhoto(userID, date, series));
    setStep('upload');
  };
  const goBack = () => {
    const previous = steps[steps.indexOf(step) - 1];
    if (previous) setStep(previous);
    else if (Object.keys(photos).length > 0) showDiscardAlert(close);
    else close();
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
      const result = await launchImageLibrary(PHOTO_OPTIONS);
      if (result.status === STATUS.SUCCESS) goOn({ ...photos, [step]: result.data });
      if (result.status === STATUS.ERROR) alert.show({ title: strings.dialogs.error, message: result.message });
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
      {isCameraOpen && step !== 'instructions' && step !== 'upload' && (
        <PhotoCamera
          guide={pickImage(step, sex)}
          onCancel={() => setCameraOpen(false)}
          onPick={(photo) => goOn({ ...photos, [step]: photo })}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });

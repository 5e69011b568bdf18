import { useEffect, useEffectEvent, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { shallowEqual, useDispatch } from 'react-redux';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import { useTheme } from '@/common/theme/theme';
import { changeFeatureFlag } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { crashLogger } from '@/core/errors/crashLogger';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { requestPushToken } from '@/feature/notifications/pushes/actions';
import { initialHKSync } from '@/feature/progress/healthSync/actions';
import { useCanAddPasses } from '@/feature/purchases/digitalPasses/components/useCanAddPasses';
import { logoutUser } from '@/feature/signIn/login/actions';
import {
  downloadInitData,
  emailNotificationEvent,
  loginSequenceCompleted,
  openImageCropper,
  startFirstTimeExpirience,
  updateIcon,
  updatePermissions,
} from '@/feature/signIn/loginSequence/actions';
import { getUri, Onboarding } from '@/feature/signIn/loginSequence/components/Onboarding';
import { SequenceBackground } from '@/feature/signIn/loginSequence/components/SequenceBackground';
import { StepPage } from '@/feature/signIn/loginSequence/components/StepPage';
import { useCalendarStep } from '@/feature/signIn/loginSequence/components/useCalendarStep';
import { useSequenceTheme } from '@/feature/signIn/loginSequence/components/useSequenceTheme';
import { getSettings, type StepTexts } from '@/feature/signIn/loginSequence/screens/settings';
import {
  businessIcon,
  getWelcomeUri,
  isVideoStep,
  nextScreen,
  STEPS,
  type Step,
  selectScreens,
  type VideoStep,
  WATCHED,
} from '@/feature/signIn/loginSequence/screens/steps';
import { isProfileImageSet, isSetUpFailed, setUpProgress } from '@/feature/signIn/loginSequence/selectors';
import { alert } from '@/platform/alert/alert';
import { changeAppIcon } from '@/platform/appIcon/changeAppIcon';
import type { PickedFile } from '@/platform/photoLibrary/types';
import { system } from '@/platform/system/system';
import { choosePhoto } from '@/ui/camera/choosePhoto';
import { requestCameraPermission } from '@/ui/camera/requestCameraPermission';
import { AnimatedBox, zoom } from '@/ui/dialogs/AnimatedBox';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { PERMISSION_LIST, RESULTS } = devicePermissions;
/** The storage key of the current step. After a kill of the app, the sequence continues there. */
const WORKFLOW = 'loginSequence';
/** A second tap within this time, in milliseconds, belongs to a double tap. */
const DOUBLE_TAP = 350;

/** Returns the action of each step's main button. Most of them call `leave` at their end. */
const useSubmit = (leave: () => void): Partial<Record<Step, () => void>> => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const userID = useAppSelector((state) => User.id(state, true));
  const icon = useAppSelector(businessIcon);

  const pickPhoto = async () => {
    const crop = ({ uri }: PickedFile) => openImageCropper(userID, uri);
    const photo = await choosePhoto(crop);
    if (photo) dispatch(crop(photo));
  };
  const { takeAPhoto, pickFromLibrary } = strings.profile.moreMenu;

  const turnOnNotifications = async () => {
    const name = PERMISSION_LIST.NOTIFICATION;
    if ((await devicePermissions.check(name)) === RESULTS.BLOCKED) return devicePermissions.openSettings(name);
    await devicePermissions.requestMultiple([name], (statuses) => {
      const isGranted = statuses[name] === RESULTS.GRANTED;
      leave();
      dispatch(updatePermissions(isGranted));
      if (isGranted) dispatch(requestPushToken());
    });
  };

  return {
    [STEPS.APP_ICON]: () =>
      changeAppIcon(icon, (hasChanged) => {
        leave();
        if (hasChanged) dispatch(updateIcon(true));
      }),
    [STEPS.PROFILE_PICTURE]: buildActionSheet(
      [
        { option: takeAPhoto, action: () => requestCameraPermission(() => dispatch(openImageCropper(userID))) },
        { option: pickFromLibrary, action: pickPhoto },
        { option: strings.moreMenu.cancel },
      ],
      showActionSheetWithOptions,
      '',
    ),
    [STEPS.NOTIFICATIONS]: () => turnOnNotifications().catch(crashLogger.recordError),
    [STEPS.EMAIL_NOTIFICATIONS]: () => dispatch(emailNotificationEvent()),
    // Connects the phone's health store, through which the app gets the watch's data.
    [STEPS.APPLE_WATCH_CONNECTIONS]: () => {
      dispatch(initialHKSync({ source: 'loginSequence' }));
      leave();
    },
  };
};

/** Returns the texts for a failed setup. Its buttons are "try again" and "sign out". */
const useFailure = (): StepTexts => {
  const isConnected = useAppSelector(getConnectivityInfo);
  const { title, description } = strings.nullScreen.somethingWentWrong;
  return {
    title,
    description: isConnected ? description : strings.dialogs.errorNoConnection,
    submitText: strings.dialogs.tryAgain.toUpperCase(),
    showSkip: true,
    showProgressbar: false,
  };
};

function Walk() {
  const dispatch = useDispatch();
  const { backgroundColor, type } = useTheme();
  const progress = useAppSelector(setUpProgress);
  const hasFailed = useAppSelector(isSetUpFailed);
  const screens = useAppSelector(selectScreens, shallowEqual);
  const remembered = useAppSelector((state): Step | undefined => workflowStateSelectors.state(state, WORKFLOW));
  const hasPicture = useAppSelector(isProfileImageSet);
  const areEmailsOff = useAppSelector(User.isEmailNotificationsTurnedOff);
  const isSaving = useAppSelector(({ userSettings }) => userSettings.inProgress === true);
  const isConnected = useAppSelector(getConnectivityInfo);
  const groupName = useAppSelector((state) => state.user.groupname ?? '');
  const canAddPass = useCanAddPasses();
  const guide = useAppSelector(getUri);
  const welcome = useAppSelector(getWelcomeUri);

  /** Returns the next step. After the setup, an interrupted sequence continues at its last step. */
  const after = (step: Step) => {
    if (step === STEPS.SETTING_UP && remembered && screens.includes(remembered)) return remembered;
    return nextScreen(step, screens);
  };
  const [current, setCurrent] = useState<Step>(() =>
    progress === 1 ? (after(STEPS.SETTING_UP) ?? STEPS.SETTING_UP) : STEPS.SETTING_UP,
  );
  /** The step that the user has left. If an action of that step ends late, it must not end the next step too. */
  const [left, setLeft] = useState<Step>();
  const isLeaving =
    left === current ||
    (current === STEPS.SETTING_UP && progress === 1) ||
    (current === STEPS.PROFILE_PICTURE && hasPicture) ||
    (current === STEPS.EMAIL_NOTIFICATIONS && areEmailsOff);

  const goOn = () => {
    const next = after(current);
    if (next) {
      setCurrent(next);
      dispatch(updateWorkflowState(next, WORKFLOW));
    } else {
      dispatch(finishSpecificWorkflow(WORKFLOW));
      dispatch(loginSequenceCompleted());
    }
  };
  const leave = () => setLeft(current);
  const { turnOnCalendarSync, choice } = useCalendarStep(leave);
  const submit = { ...useSubmit(leave), [STEPS.CALENDAR_SYNC]: turnOnCalendarSync };

  const setUp = () => {
    dispatch(startFirstTimeExpirience());
    dispatch(downloadInitData());
  };
  const leaveVideo = (step: VideoStep) => {
    if (!isConnected) return alert.show({ message: strings.dialogs.errorNoConnection });
    if (isLeaving) return;
    leave();
    dispatch(changeFeatureFlag(WATCHED[step], true));
  };
  const isVideoLeft = left === current && isVideoStep(current);
  const leaveForGood = useEffectEvent(goOn);
  // The video stays for a moment, so that the second tap of a double tap doesn't press a button of the next step.
  useEffect(() => {
    if (!isVideoLeft) return;
    const timer = setTimeout(() => leaveForGood(), DOUBLE_TAP);
    return () => clearTimeout(timer);
  }, [isVideoLeft]);

  const failure = useFailure();
  const isBroken = current === STEPS.SETTING_UP && hasFailed;
  const texts = isBroken ? failure : getSettings(current, groupName, canAddPass && system.isIOS);
  return (
    <View style={[styles.screen, { backgroundColor }]}>
      <StatusBar barStyle={type} />
      <SequenceBackground step={current} />
      {texts && (
        <StepPage
          canAddPass={canAddPass}
          choice={current === STEPS.CALENDAR_SYNC && choice}
          isBusy={isSaving}
          isLeaving={isLeaving}
          onEntered={() => current === STEPS.SETTING_UP && setUp()}
          onGone={goOn}
          onSkip={isBroken ? () => dispatch(logoutUser()) : leave}
          onSubmit={() => (isBroken ? setUp() : submit[current]?.())}
          progress={progress}
          skipText={isBroken ? strings.moreMenu.signOut : undefined}
          step={current}
          texts={texts}
        />
      )}
      <AnimatedBox styleBuilder={zoom} style={StyleSheet.absoluteFill} visible={current === STEPS.WELCOME_VIDEO}>
        <Onboarding
          eventFrom={EVENT_FROM.WELCOME}
          onSkip={() => leaveVideo(STEPS.WELCOME_VIDEO)}
          title={strings.onboarding.welcome(groupName)}
          uri={welcome ?? ''}
        />
      </AnimatedBox>
      <AnimatedBox styleBuilder={zoom} style={StyleSheet.absoluteFill} visible={current === STEPS.ONBOARDING_VIDEO}>
        <Onboarding onSkip={() => leaveVideo(STEPS.ONBOARDING_VIDEO)} uri={guide} />
      </AnimatedBox>
    </View>
  );
}

/** The screens between the sign-in and the home screen: first the setup, which loads the user's data, then the steps. */
export function LoginSequence() {
  return (
    <ThemeProvider overlayTheme={useSequenceTheme()}>
      <Walk />
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });

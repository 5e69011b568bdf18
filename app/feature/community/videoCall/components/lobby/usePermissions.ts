import { useEffect, useEffectEvent, useState } from 'react';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { appState } from '@/platform/appState/appState';
import type { PermissionStatus } from '@/platform/permissions/types';

const { PERMISSION_LIST, RESULTS } = devicePermissions;
const { CAMERA, MICROPHONE } = PERMISSION_LIST;

type Answers = { camera?: PermissionStatus; microphone?: PermissionStatus };

/**
 * Requests access to the camera, then to the microphone. After a refusal, it checks the permissions again whenever the user
 * returns to the app.
 */
export const usePermissions = () => {
  const [{ camera, microphone }, setAnswers] = useState<Answers>({});
  const isGranted = camera === RESULTS.GRANTED && microphone === RESULTS.GRANTED;
  const isRefused = [camera, microphone].some((answer) => answer !== undefined && answer !== RESULTS.GRANTED);

  const askForMicrophone = () =>
    devicePermissions.requestMultiple([MICROPHONE], (answer) =>
      setAnswers({ camera: RESULTS.GRANTED, microphone: answer[MICROPHONE] }),
    );
  const ask = () =>
    devicePermissions.requestMultiple([CAMERA], (answer) => {
      setAnswers({ camera: answer[CAMERA] });
      if (answer[CAMERA] === RESULTS.GRANTED) askForMicrophone();
    });
  /** Asks again after a refusal. If the system doesn't show its dialog any more, this offers to open the phone's settings. */
  const askAgain = async () => {
    const now = await devicePermissions.checkMultiple([CAMERA, MICROPHONE]);
    const blocked = [CAMERA, MICROPHONE].find((name) => now[name] === RESULTS.BLOCKED);
    await (blocked ? devicePermissions.request(blocked, ask) : ask());
  };

  const begin = useEffectEvent(ask);
  const lookAgain = useEffectEvent(async (state: string) => {
    if (state !== 'active' || !isRefused) return;
    const now = await devicePermissions.checkMultiple([CAMERA, MICROPHONE]);
    if (now[CAMERA] !== RESULTS.GRANTED) return;
    if (now[MICROPHONE] === RESULTS.GRANTED) setAnswers({ camera: RESULTS.GRANTED, microphone: RESULTS.GRANTED });
    else if (microphone === undefined) askForMicrophone();
  });
  useEffect(() => {
    begin();
    return appState.listen((state) => lookAgain(state));
  }, []);

  const permissionStatus: PermissionStatus = isGranted ? RESULTS.GRANTED : RESULTS.DENIED;
  return { permissionStatus, isRefused, askAgain };
};

import type { WatchBridge } from './types';

const ignore = () => undefined;
const refuse = async () => ({ isSuccess: false });
const no = async () => false;

/** Does nothing. For devices that can't have the watch app. */
export const noWatch: WatchBridge = {
  addListener: () => ({ remove: ignore }),
  setEnable: ignore,
  sendStart: refuse,
  sendTimeSync: ignore,
  sendPause: ignore,
  sendResume: ignore,
  sendFinish: ignore,
  sendDiscard: ignore,
  updateWorkoutDetails: refuse,
  sendHaptic: ignore,
  isCompanionMode: no,
  isPaired: no,
  addWatchFace: ignore,
};

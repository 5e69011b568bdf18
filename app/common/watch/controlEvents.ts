import { type WatchEvent, WatchMessageType } from '@/platform/watch/types';

const { companionDiscard, companionFinish, companionPause, companionResume } = WatchMessageType;

const isOneOf = (types: readonly WatchMessageType[], type: WatchMessageType) => types.includes(type);

/** True if the event is a press on one of the watch's buttons. */
export const isControlEvent = ({ type }: Pick<WatchEvent, 'type'>) =>
  isOneOf([companionDiscard, companionResume, companionPause, companionFinish], type);

export type WatchButtons = {
  onPause?: () => void;
  onResume?: () => void;
  onDiscard?: () => void;
  onFinish?: () => void;
};

/** Calls the handler of the pressed button. */
export const handleAppleWatchControlEvents = ({
  type,
  onPause,
  onResume,
  onDiscard,
  onFinish,
}: WatchButtons & Pick<WatchEvent, 'type'>) => {
  if (type === companionPause) onPause?.();
  if (type === companionResume) onResume?.();
  if (type === companionDiscard) onDiscard?.();
  if (type === companionFinish) onFinish?.();
};

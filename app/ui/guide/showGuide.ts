import { EventEmitter } from 'expo';
import type { GuideRequest } from '@/ui/guide/types/guide';

/** Where the host of the hints hears of them. */
export const guideRequests = new EventEmitter<{ request: (request: GuideRequest) => void }>();

/** Shows a hint to a user who hasn't seen it yet, after those that were asked for before. Ask as often as you like. */
export const showGuide = (request: GuideRequest) => guideRequests.emit('request', request);

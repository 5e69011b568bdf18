import { EventEmitter } from 'expo';
import { strings } from '@/core/strings/strings';

/** A short confirmation. `type` selects the icon. Without it the icon is a check mark. */
export type Tile = { text: string; type?: string };

/** The width and height of the tile with the confirmation. */
export const TILE_SIZE = 138;

const channel = new EventEmitter<{ SHOW_INFO_BLOCK: (tile: Tile) => void }>();

/** Calls the listener for each new confirmation. Returns a function that removes the listener. */
export const subscribe = (type: typeof infoBlock.type, listener: (tile: Tile) => void) => {
  const subscription = channel.addListener(type, listener);
  return () => subscription.remove();
};

export const showTile = (tile: Tile) => channel.emit(infoBlock.type, tile);
const show = (text: string, type?: string) => showTile({ text, type });
const texts = strings.infoBlock;

/** Shows short confirmations in the middle of the screen, one after the other. */
export const infoBlock = {
  type: 'SHOW_INFO_BLOCK',

  showAddedBlock: () => show(texts.added),
  showSavedBlock: () => show(texts.saved),
  showDoneBlock: () => show(texts.done),
  showMovedBlock: () => show(texts.moved, 'CALENDAR'),
  showDeletedBlock: () => show(texts.deleted),
  showRemovedBlock: () => show(texts.removed),
  showRevertedBlock: () => show(texts.reverted),
  showCopiedBlock: () => show(texts.copied),
  showSentBlock: () => show(texts.sent, 'SENT'),
  showNothingSentBlock: () => show(texts.nothingSent, 'ERROR'),
  showErrorBlock: () => show(texts.error, 'ERROR'),

  showLoggedMeal: (text = texts.mealLogged) => show(text),
  showSleepAddedBlock: (hours: number) => show(texts.sleepAdded(hours)),

  showJoinedBlock: () => show(texts.joined),
  showPromotedBlock: () => show(texts.promoted),
  showDemotedBlock: () => show(texts.demoted),
  showDetachedBlock: () => show(texts.detached),

  /** `what` names the booked item, for a user who is already on another screen. */
  showBookedBlock: (what?: string) => show([what, texts.booked].filter(Boolean).join('\n'), 'CALENDAR'),
  showAttendedBlock: () => show(texts.attended),
  showCanceledBlock: () => show(texts.canceled),

  showPaymentSuccessfulBlock: () => show(texts.paymentSuccessful),
  showPaymentFailedBlock: () => show(texts.paymentFailed, 'ERROR'),
  showSessionCreditGiftedBlock: () => show(texts.creditsGifted),
  showUnableToGiftCreditsBlock: () => show(texts.unableToGiftCredits, 'ERROR'),
  showProductSharedBlock: () => show(texts.productShared, 'SENT'),
  showUnableToShareProductBlock: () => show(texts.unableToShareProduct, 'ERROR'),
  showCardDeletedBlock: () => show(texts.cardDeleted),
  showCardSetAsMembership: () => show(texts.membershipCardSet),
  showCardSetAsOneTime: () => show(texts.oneTimeCardSet),
  showCardUnassigned: () => show(texts.cardUnassigned),
  showAccountSetAsMembership: () => show(texts.membershipAccountSet),
  showUnfreezeProcessed: () => show(texts.unfreezeProcessed),
} as const;

declare module '@/core/store/state' {
  interface Services {
    InfoBlock: typeof infoBlock;
  }
}

/**
 * Names the situations of a video call's lobby, each of which selects one set of texts. `lobby`
 * maps every state to its texts, and `videoCall` exports that map together with the texts of the
 * countdown, the errors and the audio devices. Which texts a state has also tells what its screen
 * can offer, such as a button for rejoining.
 */
type LobbyState =
  | 'connected'
  | 'connecting'
  | 'callEnded'
  | 'sessionEnded'
  | 'ratingSubmitted'
  | 'mediaBlocked'
  | 'connectionError'
  | 'invalidToken'
  | 'permissionDenied'
  | 'ratingFeedback';

/**
 * Every field is optional because the states need different parts: `connected` has only a button,
 * and `connecting` only a title. Code that shows them must cope with a missing field.
 */
type LobbyTexts = {
  title?: string;
  description?: string;
  button?: string;
  /**
   * Set only for `permissionDenied`, which otherwise has nearly the same texts as `mediaBlocked`.
   */
  managePermission?: string;
  /**
   * Like `placeholder`, set only for `ratingFeedback`, the state with a text input.
   */
  error?: string;
  placeholder?: string;
};

/**
 * The `Record` type makes the compiler demand an entry for each state, so a new `LobbyState` can't
 * be left without texts.
 */
const lobby: Record<LobbyState, LobbyTexts> = {
  connected: { button: 'JOIN VIDEO CALL' },
  connecting: { title: 'Connecting...' },
  callEnded: { title: 'You left the video call', description: 'How was the audio and video?', button: 'REJOIN' },
  sessionEnded: { title: 'Your session has ended', description: 'How was the audio and video?' },
  ratingSubmitted: { title: 'Thanks for the review!' },
  mediaBlocked: {
    title: 'Camera and microphone are disabled',
    description: 'Please allow access to your camera and microphone before rejoining.',
    button: 'REJOIN',
  },
  connectionError: { title: 'Connection Error', button: 'REJOIN' },
  invalidToken: { title: 'Invalid video call link', description: 'Please check the link before trying again' },
  permissionDenied: {
    title: 'Camera and microphone are disabled',
    description: 'Please allow access to your camera and microphone before rejoining',
    managePermission: 'Manage permissions',
    button: 'REJOIN',
  },
  ratingFeedback: {
    title: 'What was wrong with this call?',
    description: 'Help us to improve the service.',
    error: 'Please tell us what was wrong to help us further improve this service',
    button: 'SUBMIT',
    placeholder: 'Please describe your experience with video and audio quality.',
  },
};

/**
 * Each countdown format belongs to a zero text of the same shape, `mm:ss` to '00:00', so change
 * them in pairs.
 */
export const videoCall = {
  lobby,
  countdownTimer: {
    beforeMessage: 'Call starts in',
    duringMessage: 'Time left:',
    afterMessage: 'Time is up! Call ends in',
    countdownFormatLong: 'HH:mm:ss',
    countdownFormatShort: 'mm:ss',
    countdownZeroLong: '00:00:00',
    countdownZeroShort: '00:00',
  },
  error: {
    notAvailable: 'Video call is not available',
    noConnection: 'Please check your internet connection',
    noCredit: 'You do not have enough video credits for this call.',
    inFuture: 'This call has not yet started. You can join a call five minutes before the scheduled start time',
    inPast: {
      appointment: 'This appointment has already passed',
      class: 'This class has already passed',
    },
    somethingWentWrong: 'Something went wrong',
  },
  audioPicker: {
    BUILD_IN_SPEAKER: 'Speaker',
    BUILD_IN_EARPIECE: 'Earpiece',
    WIRED_HEADPHONES: 'Headphone',
    BLUETOOTH_HEADPHONES: 'Bluetooth device',
  },
};

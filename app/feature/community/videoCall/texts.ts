/** The texts of the components for video calls. The messages after a call are in `strings.videoCall.lobby`. */
export const videoCallTexts = {
  buttonText: { joinVideoCall: 'Join Video Call', rejoin: 'Rejoin', muteAll: 'MUTE ALL' },
  generalText: {
    featureRecommendation: 'For best results, use bluetooth headphones.',
    waitForOthers: (names: string) => `Waiting for ${names} to join`,
    others: 'the others',
    more: (count: number) => ` and ${count} more`,
    showControls: 'Tap the screen to see the controls.',
    waitForTrainerJoins: 'You will be able to join video call once your trainer joins.',
    endSessionTitle: 'How was the audio and video?',
    feedbackTitle: 'What was wrong with this call?',
    feedbackDescription: 'Help us to improve the service.',
    feedbackPlaceholder: 'Please describe your experience with video and audio quality.',
    feedbackSubmitButton: 'SUBMIT',
    confirmationTitle: 'Thanks for the review!',
    loading: 'Loading...',
    leftCall: 'You left the video call',
    callEnded: 'Your session is ended',
  },
  errorText: {
    feedbackError: 'Please tell us what was wrong to help us further improve this service',
    connectionError: 'Connection Error',
  },
  permissionText: {
    title: 'Camera and microphone are disabled',
    description: 'Please allow access to your camera and microphone before rejoining',
    link: 'Manage permissions',
  },
};

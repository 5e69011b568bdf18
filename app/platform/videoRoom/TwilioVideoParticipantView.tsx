export { TwilioVideoParticipantView } from '@twilio/video-react-native-sdk';

import { initialWindowMetrics } from 'react-native-safe-area-context';

/**
 * The named colours of the classic look, and those that both looks share. The greys have a blue tint. Text colours have a
 * contrast of at least 4.5 with their background, which is usually white.
 */
const named = {
  // The main colour and other blues
  lightBlue: '#0F70D7',
  linkBlue: '#2A6CBB',
  lightBlue1: '#3D9BF2',
  lightBlue3: '#8AC4F8',
  lightBlue5: '#E4F1FD',
  lightBlueWithOpacity: '#0F70D759',
  disabledLightBlue: '#A8CEF3',
  blue: '#2B59C3',
  blue1: '#0A559F',
  blue2: '#2F6BEA',
  blueGray: '#5B7083',

  // Whites
  white: '#FFFFFF',
  white1: '#EBEFF4',
  white2: '#FCFDFE',
  whiteDisabled: '#FFFFFF66',
  whiteInactive: '#FFFFFFB3',
  whiteWithOpasity: '#FFFFFFD9',
  transparent: 'transparent',

  // Near-black to black, for texts and dark screens
  dark: '#1E2833',
  dark1: '#2A3542',
  dark2: '#364352',
  dark3: '#121921',
  black: '#000000',
  black1: '#0B1016',
  black2: '#181C21',
  black3: '#23282E',
  black4: '#303740',
  blackText: '#15171A',
  blackWithOpacity: '#0000008C',

  // Greys, from text to background colours
  darkGray: '#424D5A',
  darkGray1: '#4A5563',
  gray1: '#525E6C',
  gray3: '#5A6675',
  gray4: '#606C7B',
  gray: '#66727F',
  gray10: '#6B7683',
  gray2: '#6C7784',
  grey: '#7B8692',
  grayAluminium: '#6A7885',
  gray11: '#8B96A2',
  gray7: '#9AA4AF',
  gray19: '#AEB7C1',
  grayPressedColor: '#BDC5CE',
  gray17: '#C9D0D8',
  lightGray: '#D3DAE1',
  gray18: '#DCE2E8',
  gray6: '#E0E5EB',
  lightGrayBorder: '#E3E8ED',
  lightGrayBorder1: '#E6EAEF',
  lightGrayBlueBorder: '#D5E3F1',
  lightGray2: '#E9EDF2',
  gray5: '#EAF2FA',
  lightGray3: '#EEF1F5',
  gray13: '#EFF5FB',
  lightGray4: '#F1F4F7',
  lightGray1: '#F5F7FA',
  lightGray5: '#F9FAFC',
  gray8: '#202830',
  gray9: '#1A2129',
  gray12: '#3A4653',
  gray15: '#4F5B69',
  greyWithOpacity: '#7B869280',
  darkGrayWithOpacity: '#1E2833B3',
  darkGrayWithOpacity3: '#1E28334D',

  // Reds, oranges, greens
  red: '#E02D3C',
  red1: '#CF2435',
  red2: '#D6293E',
  red3: '#F0475A',
  pink: '#F2547D',
  pink3: '#FCE1E9',
  delete: '#D92632',
  inputError: '#D12C47',
  warningBackground: '#BF4A0B',
  orange: '#F0741A',
  orange1: '#F58A1F',
  orange2: '#FFB627',
  orange3: '#DB5A0B',
  orange4: '#FFCB8A',
  green2: '#1E9E6A',
  green3: '#2BB573',
  green4: '#58B947',
  green5: '#0D8459',
  lightGreen: '#5CC98F',

  // Texts
  labelTextColor: '#26211F',
  onBoardingTitle: '#18222D',
  onBoardingText: '#54606E',
  infoText: '#4D5A68',
  grayText: '#687481',
  greenText: '#15794B',
  orangeText: '#A8540A',
  messageDate: '#6A7683',
  placeholderTextColor: '#6F6C6D',
  fmsPlaceholderColor: '#929DA9',
  graphListText: '#3D4A58',
  workoutVideoTitle: '#F3F7FB',
  calendarWeekDaysColor: '#737172',

  // Disabled elements
  disabledMenu: '#A9B2BC',
  calendarDisabledItemColor: '#B5BFC9',
  datePickerDisable: '#B9C1CA',

  // Dividers and borders
  divider: '#D8DEE5',
  listSeparatorColor: '#DFE4E9',
  sectionSeparatorColor: '#EBEEF2',
  fmsExerciseSeparator: '#E1E7ED',
  headerBorderBottom: '#CDD4DC',
  gPayBorder: '#747B82',

  // Backgrounds
  dashboardBg: '#F2F6FB',
  settingsBackground: '#F0F3F6',
  settingsBackgroundReimagine: '#F8F8F8',
  highlightColor: '#EDEDED',
  headerBackgroundIos: '#FAFBFC',
  headerMaskRect: '#D6D9DD',
  topBarColor: '#F7F9FB',
  topBarBackgroundColor: '#0C61BC',
  targetInputBackground: '#EBF3FB',
  bannerBackground: '#E1EEFB',
  autoPostMessage: '#E6F2FE',
  autoPostPBMessage: '#FFF2D1',
  imagePlaceholder: '#E5EAF0',
  photoPlaceholder: '#DAE1E9',
  noInternetConnectionBk: '#3B4652',
  workoutTimerBackground: '#17202A',
  cameraControl: '#F4F6F9',

  // Overlays
  modalBackground: '#0B101680',
  loaderOverlay: '#FFFFFFCC',
  photoWithOpacity: '#12192199',
  countDownOverlayColor: '#0B1016D9',
  resumeOverlayColor: '#0B1016B3',
  cameraControlsBackground: '#000000A6',
  playVideoBtn: '#12192180',
  gradientColor1: '#0B101600',
  gradientColor2: '#0B101699',
  gradientColor3: '#0B1016F2',

  // Shadows
  boxShadowColor: '#1E283326',
  gridItemShadowColor: '#1E28331F',
  shadowWithOpacity: '#00000033',
} as const;

/** The colour of each macro in the whole app. They can be told apart with any kind of colour blindness. */
const macros = { protein: '#F2547D', carbs: '#2F8FEF', fat: '#F5B21A' } as const;

export const colorTable = {
  colors: named,
  summary: {
    dark: '#1B2530',
    light: '#F3F7FC',
    number: { workout: '#0E5FB5', habit: '#127A52' },
    numbers: '#223041',
    shareOverlay: '#0B101666',
  },
  /** Groups of exercises use these two colours alternately. */
  workoutBuilder: { dividerColor: '#0E9C93', dividerColorNext: '#7A5AE0' },
  cardioDetails: {
    statsTitle: '#5F6B79',
    bestStatValue: '#0F70D7',
    bestStatUnit: '#7B8692',
    noStats: '#2A3542',
    noStatsDescription: '#66727F',
  },
  macroColors: macros,
  meal: { protein: macros.protein, carb: macros.carbs, fat: macros.fat },
  /** The brand colour of each service. */
  socialMedia: {
    facebook: '#1877F2',
    fbMessenger: '#0A7CFF',
    twitter: '#1D9BF0',
    whatsapp: '#25D366',
    sms: '#34C759',
    email: '#5A6675',
  },
  /** The height of the system's status bar. The app also draws behind it. */
  platformTopPadding: () => initialWindowMetrics?.insets.top ?? 0,
} as const;

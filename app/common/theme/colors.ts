/** The colours of the redesigned look. No colour has a shade 300. */
export const colors = {
  red: { 100: '#FFDEE2', 200: '#FFC9CF', 400: '#FF929E', 500: '#FF5C6E', 600: '#D44D5C' },
  blue: { 100: '#D9EAFD', 200: '#BFDBFC', 400: '#80B8FA', 500: '#4094F7', 600: '#357BCE' },
  gray: { 100: '#F8F8F8', 200: '#F3F3F3', 400: '#E7E7E7', 500: '#DBDBDB', 600: '#6E6E6E' },
  yellow: { 100: '#FFF4CF', 200: '#FFEDAF', 400: '#FFDC60', 500: '#FFCA10', 600: '#D4A80D' },
  green: { 100: '#DAF4E7', 200: '#C1EDD7', 400: '#83DBAF', 500: '#45C987', 600: '#3AA771' },
  orange: { 100: '#FFEDDC', 200: '#FFE1C5', 400: '#FFC28A', 500: '#FFA450', 600: '#D48943' },
  neutral: { 200: '#B6B4B5', 400: '#6D6A6A', 500: '#241F20' },
  white: '#FFFFFF',
  black: '#000000',
  transparent: 'transparent',
} as const;

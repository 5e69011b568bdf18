import type { ImageSourcePropType } from 'react-native';
import type { FileType } from '@/core/files/fileTypes';

export const fileTypeIcons: Record<FileType, ImageSourcePropType> = {
  excel: require('@/assets/made/files/ic_excel.png'),
  file: require('@/assets/made/files/ic_file.png'),
  pdf: require('@/assets/made/files/ic_pdf.png'),
  powerpoint: require('@/assets/made/files/ic_powerpoint.png'),
  word: require('@/assets/made/files/ic_word.png'),
  image: require('@/assets/made/files/ic_photo.png'),
};

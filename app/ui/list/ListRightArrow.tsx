import { Image } from 'react-native';
import { listRightArrowImages } from '@/ui/list/images';

/** Exported for screens that calculate how much fits beside the arrow. */
export const LIST_RIGHT_ARROW_WIDTH = 12;

const size = { width: LIST_RIGHT_ARROW_WIDTH, height: 12 };

export const ListRightArrow = () => <Image source={listRightArrowImages.back} style={size} />;

import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { getParamsFromProps } from '@/common/navigation/navigationService';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { addProfileIcon } from '@/feature/people/profile/actions';
import type { Photo } from '@/platform/camera/types';
import { ImageCropper } from '@/ui/camera/ImageCropper';

/** Without `uri`, the user takes a photo first. */
type Params = { id: number; uri?: string };

export function ProfileIconCropper(props: { route?: { params?: Params } }) {
  const { id, uri }: Params = getParamsFromProps(props);
  const dispatch = useDispatch();
  const close = () => dispatch(navigateBack());
  const save = (photo: Photo) => {
    dispatch(addProfileIcon({ userid: id, uri: photo.uri, contentType: 'image/jpeg' }));
    close();
  };
  return (
    <>
      <HideTalkingHead />
      <ImageCropper onCancel={close} onCrop={save} uri={uri} />
    </>
  );
}

import { PivoracImage, ShadowView } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { NO_PICTURE } from '#/records';

export interface AvatarProps {
  /** Stored key of the picture. */
  image?: string;
  /** Design units. */
  size: number;
}

/** A member's round picture, or a figure in its place. */
export function Avatar({ image, size }: AvatarProps) {
  const { pm } = useResizeContext();
  const hasPicture = image && image !== NO_PICTURE;
  return (
    <ShadowView offset={[0, 4]} distance={14} startColor="#00000010">
      <PivoracImage
        src={hasPicture ? image : 'avatar-default'}
        fop="e,300,300"
        style={{ width: pm(size), height: pm(size), borderRadius: pm(size / 2) }}
      />
    </ShadowView>
  );
}

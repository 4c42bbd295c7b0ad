import { type ReactNode } from 'react';

import { PivoracImage, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

import { UploadContainer, type UploadContainerProps } from './UploadContainer';

export interface PictureStripProps extends Pick<UploadContainerProps, 'provider' | 'onResponse'> {
  /** On the key that adds a picture. */
  children?: ReactNode;
  /** Stored keys. */
  pictures: readonly string[];
  /** With so many pictures there is no way to add another one. */
  limit: number;
  onAdd?: (key: string) => unknown;
  onRemove: (position: number) => unknown;
}

/** Pictures that the user adds to a form. */
export function PictureStrip({ pictures, limit, onAdd, onRemove, children, ...upload }: PictureStripProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const tile = { width: pm(68), height: pm(68), borderRadius: pm(4) };
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: pm(14) }}>
      {pictures.map((key, position) => (
        <View key={key}>
          <PivoracImage src={key} fop="e,300,300" style={tile} />
          <View
            accessibilityLabel={t('删除图片')}
            onClick={() => onRemove(position)}
            style={{ position: 'absolute', top: pm(-14), right: pm(-14), padding: pm(7) }}
          >
            <PivoracImage src="remove-badge" style={{ width: pm(15), height: pm(15) }} />
          </View>
        </View>
      ))}
      {pictures.length < limit && (
        <UploadContainer
          {...upload}
          containerStyle={{ ...tile, overflow: 'hidden', padding: pm(22), backgroundColor: '#F0F0F0' }}
          onChange={onAdd}
        >
          <PivoracImage
            src="add-picture"
            accessibilityLabel={t('添加图片')}
            style={{ width: '100%', height: '100%' }}
          />
          {children}
        </UploadContainer>
      )}
    </View>
  );
}

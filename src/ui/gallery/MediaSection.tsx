import { useState } from 'react';
import { Card } from '@/kit/Card';
import { CrudImageUploadField } from '@/ui/media/CrudImageUploadField';
import { MediaTile } from '@/ui/media/MediaTile';
import type { MediaItem } from '@/ui/media/mediaApi';
import { Example } from './Example';

const FILE: MediaItem = {
  id: 0,
  kind: 'DOCUMENT',
  file_key: '',
  original_name: 'daftar-harga-desember.pdf',
  thumb_url: '',
  medium_url: '',
  usages: [],
};

export default function MediaSection() {
  const [image, setImage] = useState('');
  const [chosen, setChosen] = useState(false);
  return (
    <>
      <Example of={CrudImageUploadField}>
        <Card>
          <CrudImageUploadField
            label="Foto produk"
            value={image}
            onChangeText={setImage}
            onClear={() => setImage('')}
            allowManualInput
          />
        </Card>
      </Example>
      <Example of={MediaTile} row>
        <MediaTile item={FILE} selected={chosen} onPress={() => setChosen(!chosen)} />
        <MediaTile item={{ ...FILE, original_name: '' }} onPress={() => {}} />
      </Example>
    </>
  );
}

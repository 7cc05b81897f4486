import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { resolveMediaUrl } from '@/core/shop/media';
import { Button, IconButton } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { useFill } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { pickImages } from '@/platform/files/pickImages';
import { UploadFoot } from './UploadFoot';
import '@/texts/media';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { ClearButton } from './ClearButton';
import { MediaPickerModal } from './MediaPickerModal';
import { uploadProductImage } from './upload';
import { useUpload } from './useUpload';

type Props = {
  label: string;
  /** The key of an uploaded picture, or a URL. */
  value: string;
  onChangeText: (value: string) => void;
  onClear: () => void;
  /** Lets the user type a URL too. */
  allowManualInput?: boolean;
  placeholder?: string;
  error?: string | null;
};

export function CrudImageUploadField({ label, value, onChangeText, onClear, allowManualInput = false, ...options }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const { color, radius } = useUi();
  const fill = useFill();
  const [choosing, setChoosing] = useState(false);
  const address = resolveMediaUrl(value);
  const { upload, uploading, cancelUpload, error } = useUpload({
    pick: async () => (await pickImages({ allowsEditing: true, quality: 0.9 }))[0],
    send: uploadProductImage,
    onKey: onChangeText,
    words: { signedOut: copy('loginAgain'), failed: copy('uploadFailed') },
  });

  return (
    <View style={styles.field}>
      <Txt v="smallBold">{label}</Txt>
      {!!address && (
        <View style={[styles.preview, { borderRadius: radius.tile, backgroundColor: fill }]}>
          <Image source={address} accessibilityLabel="" contentFit="cover" style={styles.image} />
          <IconButton
            icon="trash-2"
            label="Remove image"
            size={40}
            color={color.danger}
            onPress={onClear}
            style={styles.remove}
          />
        </View>
      )}
      <View style={styles.row}>
        <Button
          icon="upload"
          label={copy(uploading ? 'uploading' : value ? 'replaceImage' : 'uploadImage')}
          loading={uploading}
          onPress={upload}
          style={styles.grow}
        />
        <ClearButton hasValue={!!value} uploading={uploading} onCancelUpload={cancelUpload} onClear={onClear} />
      </View>
      <Button variant="surface" icon="image" label={t('media.choose')} onPress={() => setChoosing(true)} block />
      <MediaPickerModal open={choosing} onClose={() => setChoosing(false)} onPick={(item) => onChangeText(item.file_key)} />
      <UploadFoot
        label={label}
        value={value}
        placeholder={options.placeholder || copy('imageUrlPlaceholder')}
        allowManualInput={allowManualInput}
        onChangeText={onChangeText}
        error={error || options.error}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  preview: { overflow: 'hidden' },
  image: { width: '100%', height: 180 },
  remove: { position: 'absolute', top: 10, right: 10 },
  row: { flexDirection: 'row', gap: 8 },
  grow: { flex: 1 },
});
